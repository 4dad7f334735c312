namespace Engine;

/// <summary>Brings a page for each thing of a kind, however many there are. The gallery finds it like a page.</summary>
public interface IGalleryChapter
{
    IEnumerable<IGalleryPage> Pages { get; }
}
