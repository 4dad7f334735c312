/*
 * Runs the protocol generator over small faulty declarations and checks the error it reports. Each
 * snippet is compiled in memory, and the generator must answer with exactly one diagnostic that
 * has the expected text and points at the declaration.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Protocol.Generator;

namespace Protocol.Tests;

public class GeneratorTests
{
    /// <summary>
    /// The runtime lists the assemblies of the test process in one string. The snippets need the
    /// attributes and base types from Protocol.dll and the System assemblies; without them the
    /// types in a declaration would not resolve.
    /// </summary>
    static readonly MetadataReference[] References =
        [.. ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!).Split(Path.PathSeparator)
            .Where(path => Path.GetFileName(path) is "Protocol.dll" || Path.GetFileName(path).StartsWith("System."))
            .Select(path => MetadataReference.CreateFromFile(path))];

    /// <summary>
    /// Some rules show in pairs of rows. An inherited part occupies field number 1, so a derived
    /// class begins at 2. A row property is tied to a field by name: father needs fatherId. Simple
    /// names must differ even across namespaces. Where a number or id is taken, the message also
    /// offers the next free one, such as 901 after 900.
    /// </summary>
    [Theory]
    [InlineData("[Message(900)] public class Pet;", "Pet must be partial: the rest of it is generated")]
    [InlineData("[Message(900)] public partial class Pet { [Field(1)] public int a; [Field(1)] public int b; }", "Pet gives the number 1 to both a and b; the next free one is 2")]
    [InlineData("[Message(900)] public partial class Pet : Animal { [Field(1)] public int a; } [Message(901)] public partial class Animal;", "Pet gives the number 1 to both the part it inherits and a; the next free one is 2")]
    [InlineData("[Message(900)] public partial class Pet { [Field(0)] public int a; }", "Pet.a has the number 0; numbers begin at 1")]
    [InlineData("[Message(900)] public partial class Pet { [Field(1)] public System.DateTime born; }", "Pet.born is of type System.DateTime, which cannot travel")]
    [InlineData("[Message(900)] public partial class Pet : Animal; public class Animal;", "Pet derives from Animal, which is no message")]
    [InlineData("[Message(900)] public partial class Pet; [Message(900)] public partial class Cat;", "Cat has the message id 900, which belongs to Pet; the next free one is 901")]
    [InlineData("[Message(900)] public partial class Pet; namespace Other { [Message(901)] public partial class Pet; }", "global::Zoo.Other.Pet and global::Zoo.Pet have the same simple name, so their messages would be one")]
    [InlineData("[Message(900)] public partial class Pet { [Row] public partial Pet? father { get; set; } }", "Pet.father needs the id field fatherId, which Pet does not have")]
    [InlineData("[Message(900)] public partial class Pet { [Field(1)] public int fatherId; [Row] public partial string? father { get; set; } }", "Pet.father is of type String, which is no record and so no row of a table")]
    [InlineData("[Service] public static partial class PetService { public static partial Request<GeneralResponse> feed(long id); }", "PetService.feed: a request cannot carry long as id")]
    [InlineData("[Service] public static partial class PetService { public static partial GeneralRequest feed(); }", "PetService.feed returns cn.corvel.broadcast.GeneralRequest, not a Request<> that names its reply")]
    public void A_mistake_in_a_declaration_is_told_by_the_compiler(string declaration, string message)
    {
        var compilation = CSharpCompilation.Create("Snippet",
            [CSharpSyntaxTree.ParseText($"#nullable enable\nusing Protocol.Declarations; using cn.corvel.broadcast; using com.zevazozadu.qv.services;\nnamespace Zoo {{ {declaration} }}", path: "Zoo.cs")],
            References);
        // mistakes receives what the generator reports, not the compiler's own errors, so a
        // snippet that would not compile for other reasons does not disturb the count.
        CSharpGeneratorDriver.Create(new ProtocolGenerator()).RunGeneratorsAndUpdateCompilation(compilation, out _, out var mistakes);
        var mistake = Assert.Single(mistakes);
        Assert.Equal((DiagnosticSeverity.Error, message), (mistake.Severity, mistake.GetMessage()));
        Assert.Equal(2, mistake.Location.GetLineSpan().StartLinePosition.Line);
    }
}
