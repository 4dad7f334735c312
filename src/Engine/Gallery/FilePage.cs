namespace Engine;

/// <summary>A page that is written as a screen file.</summary>
public abstract class FilePage(string name) : IGalleryPage
{
    public string Name => name;

    protected abstract string Xml { get; }

    public void Build(SceneObject parent) => Fill(parent.AddChild(TemplateReader.Read(Xml, GetType().Name + ".xml", new Sources())));

    /// <summary>For what code does in a real screen.</summary>
    protected virtual void Fill(SceneObject page) { }

    sealed class Sources : ITemplateSources
    {
        static readonly Atlas Blank = new("Blank", Texture.White);

        readonly TemplateLoader _package = new();

        public Styles Styles { get; } = Styles.Parse("""
            <styles>
              <label name="body" size="28" colour="f3e7cb"/>
              <label name="small" size="24" colour="b9ad92"/>
              <label name="button" size="32" colour="fff4dc" doubling="1.4" lines="1" shrinks="true"/>
              <label name="ink" like="button" colour="2b2530"/>
            </styles>
            """);

        public SceneObject? Template(string path) => _package.Template(path);

        /// <summary>Without the game's pictures the pages are there all the same, only blank.</summary>
        public object? Asset(string path, Type type) =>
            _package.Asset(path, type) ?? (type == typeof(AtlasSprite) ? new AtlasSprite(Blank, path, default, default) : null);
    }
}
