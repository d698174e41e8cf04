/*
 * Holds the comma-separated word lists for random names, read from XML: special directly under the
 * root, and single, first and second under man and women.
 */
using System.Xml;
using System.Xml.Linq;

namespace Realm.Game.Login;

/// <summary>The table of parts that random names are made of.</summary>
sealed record NameParts(string[] Special, NameParts.Sex Man, NameParts.Sex Woman)
{
    public sealed record Sex(string[] Single, string[] First, string[] Second);

    /// <summary>
    /// Only 2 means a woman; any other number, 0 included, gives the man's lists.
    /// </summary>
    public Sex Of(int sex) => sex == 2 ? Woman : Man;

    /// <summary>Nothing for a table that cannot be read.</summary>
    public static NameParts? Read(string? text)
    {
        if (string.IsNullOrEmpty(text)) return null;
        try
        {
            var root = XDocument.Parse(text.Trim()).Root!;
            return new(List(root, "special"), Parts("man"), Parts("women"));

            Sex Parts(string name) => new(List(root.Element(name), "single"), List(root.Element(name), "first"), List(root.Element(name), "second"));
        }
        catch (XmlException fault)
        {
            MyDebug.LogError("random names: " + fault.Message);
            return null;
        }

        // Split returns at least one part even for a missing element, so a random pick has
        // something to take.
        static string[] List(XElement? above, string name) => (above?.Element(name)?.Value ?? "").Split(',');
    }
}
