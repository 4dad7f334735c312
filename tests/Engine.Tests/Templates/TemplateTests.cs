/*
 * Checks how XML files become templates: their components, styles, parameters, lengths and the
 * mistakes told about them. The test class is itself the ITemplateSources that the reader asks for
 * styles and other templates, so templates used within templates come back through Template to the
 * table Files. Read parses a text as "Window.xml" and returns a copy of the template. The last
 * test goes through packaged resources instead, where a file's root element decides what it
 * becomes.
 */
using System.Numerics;

namespace Engine.Tests.Templates;

public class TemplateTests : SceneTest, ITemplateSources
{
    /// <summary>
    /// InFile gives the name used in XML, here the element &lt;word&gt;. On a property it renames
    /// the attribute: "colour" fills Paint.
    /// </summary>
    [InFile("word")]
    public class Word : Component
    {
        public string Text { get; set; } = "";
        /// <summary>
        /// Length marks a number that is converted between the units of a file and those of the
        /// screen, as the tests on units show.
        /// </summary>
        [Length] public float Height { get; set; } = 10;
        [InFile("colour")] public Vector3 Paint { get; set; }
    }

    public class Window : Component
    {
        /// <summary>
        /// A field marked FromFile must be settled: by one node of its name, by an attribute with a
        /// path, or by "none". If it stays open, the file is refused. The fields without the mark
        /// may be left out.
        /// </summary>
        [FromFile] public Word titleLabel = null!;
        [FromFile] public SceneObject? closeBtn;
        public List<Word> rows = [];
        public int[] prices = [];
        public SceneObject? cell;
        public Call? closed;
        public bool TitleWasThere;

        /// <summary>
        /// Records whether titleLabel was filled before this step ran, which components rely on
        /// when they use their fields here.
        /// </summary>
        protected override void OnCreated() => TitleWasThere = titleLabel is not null;

        /// <summary>
        /// Found by its name although it is private: closed="OnClose" binds to it.
        /// </summary>
        void OnClose() { }
        void OnPick(string text) { }
    }

    /// <summary>
    /// Button offers its label's text as a parameter. Loud is made of Button, presets that text to
    /// "!" and adds two parameters of its own; "shown" sets the attribute "active", as the name of
    /// a parameter may differ from what it sets.
    /// </summary>
    static readonly Dictionary<string, string> Files = new()
    {
        ["ui/Button"] = """
            <node name="Button" touch="100,40">
              <parameter name="text" node="Label"/>
              <word name="Label" height="20"/>
            </node>
            """,
        ["ui/Loud"] = """
            <use name="Loud" template="ui/Button" text="!">
              <parameter name="height" node="Label"/>
              <parameter name="shown" node="Label" sets="active"/>
            </use>
            """,
        ["ui/Small"] = """<node name="Small" units="800"><word name="W"/></node>""",
    };

    /// <summary>
    /// The reader knows components by registered type only, so the types of this assembly must be
    /// added before the first template is read.
    /// </summary>
    static TemplateTests() => ComponentTypes.Add(typeof(TemplateTests).Assembly);

    /// <summary>
    /// "title" takes over the colour of "body" and replaces its height of 22 by 44.
    /// </summary>
    public Styles Styles { get; } = Styles.Parse("""
        <styles>
          <word name="body" height="22" colour="1,1,1"/>
          <word name="title" like="body" height="44"/>
        </styles>
        """);

    /// <summary>
    /// Passing this on lets a template use others, as Loud uses Button. Null for an unknown path
    /// becomes the mistake "there is no template".
    /// </summary>
    public SceneObject? Template(string path) =>
        Files.TryGetValue(path, out var xml) ? TemplateReader.Read(xml, path + ".xml", this) : null;

    public object? Asset(string path, Type type) => null;

    SceneObject Read(string xml) => TemplateReader.Read(xml, "Window.xml", this).Copy();

    [Fact]
    public void Nodes_named_like_marked_fields_fill_them_before_the_created_step()
    {
        // Shows the ways to fill a field: titleLabel by a node's name, closeBtn left null by
        // "none", rows by all children of a node, cell by a template and closed by the name of a
        // handler.
        var window = Read("""
            <node name="Window" component="Window" closeBtn="none" rows="Rows/*" cell="template:ui/Button" closed="OnClose">
              <node name="Head"><word name="titleLabel" at="0,170" style="title" text="妖灵"/></node>
              <node name="Rows"><word name="A"/><word name="B" active="false"/></node>
            </node>
            """).Get<Window>()!;

        Assert.True(window.TitleWasThere);
        Assert.Same(window.Node.FindChild("Head/titleLabel"), window.titleLabel.Node);
        Assert.Equal((44, Vector3.One, "妖灵"), (window.titleLabel.Height, window.titleLabel.Paint, window.titleLabel.Text));
        Assert.Equal(new Vector3(0, 170, 0), window.titleLabel.Node.LocalPosition);
        // B is inactive and must be gathered all the same.
        Assert.Equal(["A", "B"], window.rows.Select(row => row.Node.Name));
        Assert.Same(window.Node, window.closed!.Target);
        Assert.Equal("Button", window.cell!.Name);
        // The cell is the template itself, to be copied later, so it must not stand in the scene.
        Assert.False(window.cell.InScene);
    }

    [Fact]
    public void Used_templates_take_parameters_and_changes_inside_and_fit_the_screen_s_units()
    {
        var node = Read("""
            <node name="W" units="800">
              <use name="ok" template="ui/Button" text="确定"><set node="Label" height="30"/></use>
              <use name="small" template="ui/Small"/>
              <word name="styled" style="body"/>
            </node>
            """);
        var label = node.FindChild("ok/Label")!.Get<Word>()!;
        // A <set> speaks in the units of the used template, so the 30 arrives unchanged.
        Assert.Equal(("确定", 30), (label.Text, label.Height));
        // The screen is 1760 units wide and this file counts 800, so 1760 / 800 = 2.2. Button
        // names no units and is therefore shrunk by 2.2 to fit in.
        Assert.Equal(1 / 2.2f, node.Child(0).LocalScale.X, 0.0001f);
        // The touch size stays 100 in the button's own units, as the node's scale already shrinks
        // it.
        Assert.Equal(100, node.Child(0).Get<BoxCollider>()!.Size.X, 0.001f);
        // Small counts 800 units as its user does, so nothing is scaled.
        Assert.Equal(1, node.Child(1).LocalScale.X);
        // Lengths in styles are in the screen's units: 22 / 2.2 = 10.
        Assert.Equal(10, node.Child(2).Get<Word>()!.Height, 0.0001f);
    }

    [Fact]
    public void A_template_made_of_another_takes_its_parameters_and_lengths_in_the_screen_s_units()
    {
        var node = Read("""
            <node name="W" units="880">
              <use name="a" template="ui/Loud" height="15" shown="false"/>
              <use name="b" template="ui/Loud" text="确定"/>
            </node>
            """);
        var (a, b) = (node.FindChild("a/Label")!, node.FindChild("b/Label")!);
        // Unlike a <set>, a parameter is given in the user's units. Here 1760 / 880 = 2, so a
        // height of 15 becomes 30 inside the template, whose node is half as large.
        Assert.Equal(("!", 30, false), (a.Get<Word>()!.Text, a.Get<Word>()!.Height, a.Active));
        // Without the parameters the values of Button hold: a height of 20 and an active label.
        Assert.Equal(("确定", 20, true), (b.Get<Word>()!.Text, b.Get<Word>()!.Height, b.Active));
    }

    /// <summary>
    /// The number in brackets is the line of the element, hence 2 after a line break. The last two
    /// cases are refused by the XML parser, so only the start of the message is compared.
    /// </summary>
    [Theory]
    [InlineData("<node component='Windwo'/>", "Window.xml(1): node: there is no component Windwo; nearest is \"Window\"")]
    [InlineData("<node>\n<wrod name='x'/></node>", "Window.xml(2): wrod \"x\": there is no element \"wrod\"; nearest is \"word\"")]
    [InlineData("<word name='x' txet='a'/>", "Window.xml(1): word \"x\": nothing here has \"txet\"; nearest is \"Text\"")]
    [InlineData("<word height='big'/>", "Window.xml(1): word: Height=\"big\" is not a number")]
    [InlineData("<node component='Window' titleLabel='none' closeBtn='none' prices='1,x'/>", "Window.xml(1): node: prices=\"x\" is not a number")]
    [InlineData("<node at='1'/>", "Window.xml(1): node: at=\"1\" is not two or three numbers, as in 0,170")]
    [InlineData("<word style='tilte'/>", "Window.xml(1): word: there is no word style \"tilte\"; nearest is \"title\"")]
    [InlineData("<use template='ui/Buton'/>", "Window.xml(1): use: there is no template \"ui/Buton\"")]
    [InlineData("<node component='Window' closeBtn='none'/>", "Window.xml(1): node: Window.titleLabel is open: name a node so, or write titleLabel=\"none\"")]
    [InlineData("<node component='Window' titleLabel='none' closeBtn='A/B'/>", "Window.xml(1): node: closeBtn: there is no node \"A/B\"")]
    [InlineData("<node component='Window' titleLabel='none' closeBtn='none' rows='Rosw/*'><node name='Rows'/></node>", "Window.xml(1): node: rows: there is no node \"Rosw\"; nearest is \"Rows\"")]
    [InlineData("<node component='Window' titleLabel='none' closeBtn='none' rows='Rows/*'><node name='Rows'><node name='A'/></node></node>", "Window.xml(1): node: rows: the node \"A\" has no Word")]
    [InlineData("<node component='Window' titleLabel='none' closeBtn='none' closed='OnClos'/>", "Window.xml(1): node: closed: no component here has a handler \"OnClos\"; nearest is \"OnClose\"")]
    [InlineData("<node component='Window' titleLabel='none'><node name='closeBtn'/><node name='closeBtn'/></node>", "Window.xml(1): node: Window.closeBtn: 2 nodes have this name")]
    [InlineData("<node", "Window.xml(1): ")]
    [InlineData("<!DOCTYPE node [<!ENTITY endless 'x'>]><node/>", "Window.xml(0): ")]
    public void A_mistake_is_told_with_file_line_and_node(string xml, string message)
    {
        var error = Assert.Throws<TemplateException>(() => Read(xml.Replace('\'', '"')));
        // Each case must hold exactly one mistake. That is why most cases with the component
        // Window write "none" for titleLabel and closeBtn, which would otherwise be told as open
        // too.
        Assert.StartsWith(message, Assert.Single(error.Mistakes));
    }

    /// <summary>
    /// The reader goes on after a mistake: the bad place, the unknown attribute and the unknown
    /// component are told together.
    /// </summary>
    [Fact]
    public void All_mistakes_of_a_file_are_told_at_once() =>
        Assert.Equal(3, Assert.Throws<TemplateException>(() => Read("""<node at="x"><word a="1"/><node component="No"/></node>""")).Mistakes.Count);

    [Fact]
    public void Packaged_files_become_templates_by_what_they_hold()
    {
        Package(new MemorySource
        {
            { "Styles.xml", "<styles><word name='loud' text='!'/></styles>" },
            { "Ui/Row.xml", "<word style='loud'/>" },
            { "Ui/List.xml", "<node><use template='ui/row'/></node>" },
            { "Setting/Tips.xml", "<tips><tip>a</tip></tips>" },
            { "Ui/Broken.xml", "<node><nothing/></node>" },
        });
        // The template is asked for as "ui/row" and packaged as "Ui/Row.xml", so letter case must
        // not matter. The text "!" comes from the packaged styles.
        Assert.Equal("!", Resources.Load<SceneObject>("Ui/List")!.Copy().Child(0).Get<Word>()!.Text);
        // The root element has no name of its own and takes that of the file.
        Assert.Equal("Row", Resources.Load<SceneObject>("Ui/Row")!.Name);
        // A root element that stands for no template leaves the file a plain text.
        Assert.Contains("<tip>", Resources.Load<TextAsset>("Setting/Tips")!.Text);
        Assert.Null(Resources.Load("Ui/Broken"));
        Assert.Contains("Ui/Broken.xml(1)", Assert.Single(TakeErrors()));
    }
}
