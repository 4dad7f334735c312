using System.Xml.Linq;

namespace Engine;

/// <summary>A node of this file with what its element still has to say.</summary>
sealed class FileNode(XElement element, SceneObject node, FileNode? parent)
{
    public XElement Element => element;
    public SceneObject Node => node;
    public FileNode? Parent => parent;
    public List<XElement> Extras { get; } = [];

    /// <summary>The components that this file adds, unlike those that come with a used template.</summary>
    public List<Component> Own { get; } = [];

    public HashSet<(Component, string)> Filled { get; } = [];

    public Component Add(Component component)
    {
        Own.Add(component);
        return node.Add(component);
    }

    public bool IsBelow(FileNode other)
    {
        for (var above = parent; above is not null; above = above.Parent)
            if (above == other)
                return true;
        return false;
    }
}
