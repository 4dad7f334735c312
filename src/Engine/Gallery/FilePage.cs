namespace Engine;

/// <summary>A page that is written as a screen file.</summary>
public abstract class FilePage(string name) : IGalleryPage
{
    public string Name => name;

    public virtual bool FillsScreen => false;

    protected abstract string Xml { get; }

    public void Build(SceneObject parent) => Fill(parent.AddChild(TemplateReader.Read(Xml, GetType().Name + ".xml", new TemplateLoader())));

    /// <summary>For what code does in a real screen.</summary>
    protected virtual void Fill(SceneObject page) { }
}
