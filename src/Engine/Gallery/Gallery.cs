/*
 * Collects gallery pages by reflection, so a new page needs no registration. It takes the engine's
 * own assembly and those passed in, each once, creates every concrete page or chapter that has a
 * public parameterless constructor, replaces chapters by their pages and sorts everything by name.
 */
using System.Reflection;

namespace Engine;

/// <summary>
/// Keeps no cache: each call makes new instances, so constructors of pages and chapters run every
/// time. A type that is both a chapter and a page counts as a chapter only.
/// </summary>
public static class Gallery
{
    /// <summary>The pages of the engine and of other assemblies, by name.</summary>
    public static IReadOnlyList<IGalleryPage> PagesOf(params IEnumerable<Assembly> others) =>
        [.. others.Prepend(typeof(Gallery).Assembly).Distinct()
            .SelectMany(static assembly => assembly.GetTypes())
            .Where(static type => type is { IsAbstract: false, IsInterface: false } && type.GetConstructor(Type.EmptyTypes) is not null
                && (type.IsAssignableTo(typeof(IGalleryPage)) || type.IsAssignableTo(typeof(IGalleryChapter))))
            .Select(static type => Activator.CreateInstance(type)!)
            .SelectMany(static found => found is IGalleryChapter chapter ? chapter.Pages : [(IGalleryPage)found])
            .OrderBy(static page => page.Name, StringComparer.Ordinal)];
}
