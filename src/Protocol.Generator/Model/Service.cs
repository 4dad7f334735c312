namespace Protocol.Generator.Model;

/// <summary>The requests of a server module.</summary>
sealed record Service(string Name, string Namespace, string Segment, EquatableArray<Request> Requests);

/// <param name="Type">With the class of its reply, written out in full.</param>
/// <param name="Parameters">As declared, each a type and a name.</param>
/// <param name="Table">The class of the rows that the request answers with, if it loads a static table.</param>
/// <param name="Deed">What kind of deed it is, as a number; null for none.</param>
sealed record Request(string Name, string Type, EquatableArray<(string Type, string Name)> Parameters, string? Table, int? Deed, bool MovesHero);
