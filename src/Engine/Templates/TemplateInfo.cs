namespace Engine;

/// <summary>What a template's file offers to the files that use it.</summary>
/// <param name="Units">The width of the screen in the file's own units.</param>
/// <param name="Parameters">Attributes that users may set, and the inner node and attribute that each stands for.</param>
sealed record TemplateInfo(float Units, Dictionary<string, (string Node, string Attribute)> Parameters);
