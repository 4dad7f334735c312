/*
 * Holds the diagnostics that the readers and the generator report, each with a text whose
 * placeholders are filled by position from the arguments of a Mistake.
 */
using Microsoft.CodeAnalysis;

namespace Protocol.Generator;

/// <summary>The mistakes that a declaration can hold.</summary>
static class Rules
{
    public static readonly DiagnosticDescriptor NotPartial = Rule("QV001", "{0} must be partial: the rest of it is generated");
    /// <summary>
    /// Takes five arguments in this order: class, number, present holder, new claimant and free
    /// number. A change to the text has to be matched where the Mistake is made.
    /// </summary>
    public static readonly DiagnosticDescriptor NumberTaken = Rule("QV002", "{0} gives the number {1} to both {2} and {3}; the next free one is {4}");
    public static readonly DiagnosticDescriptor BadNumber = Rule("QV003", "{0}.{1} has the number {2}; numbers begin at 1");
    public static readonly DiagnosticDescriptor BadType = Rule("QV004", "{0}.{1} is of type {2}, which cannot travel");
    public static readonly DiagnosticDescriptor BadBase = Rule("QV005", "{0} derives from {1}, which is no message");
    public static readonly DiagnosticDescriptor IdTaken = Rule("QV006", "{0} has the message id {1}, which belongs to {2}; the next free one is {3}");
    public static readonly DiagnosticDescriptor NameTaken = Rule("QV007", "{0} and {1} have the same simple name, so their messages would be one");
    public static readonly DiagnosticDescriptor UnknownId = Rule("QV008", "{0}.{1} needs the id field {2}, which {0} does not have");
    public static readonly DiagnosticDescriptor NoRow = Rule("QV009", "{0}.{1} is of type {2}, which is no record and so no row of a table");
    /// <summary>
    /// The type comes before the parameter's name here, as ServiceReader passes them.
    /// </summary>
    public static readonly DiagnosticDescriptor BadParameter = Rule("QV010", "{0}.{1}: a request cannot carry {2} as {3}");
    public static readonly DiagnosticDescriptor NoReply = Rule("QV011", "{0}.{1} returns {2}, not a Request<> that names its reply");

    /// <summary>
    /// Every rule is an error and so fails the build; title and category are the same for all,
    /// which leaves the id to tell them apart.
    /// </summary>
    static DiagnosticDescriptor Rule(string id, string text) =>
        new(id, "Faulty protocol declaration", text, "Protocol", DiagnosticSeverity.Error, isEnabledByDefault: true);
}
