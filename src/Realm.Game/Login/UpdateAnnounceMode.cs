using System.Globalization;
using System.Xml.Linq;

namespace Realm.Game.Login;

/// <summary>The news as they were last fetched, and whether the player knows them.</summary>
public class UpdateAnnounceMode : BaseMode<UpdateAnnounceMode>
{
    public const string sectionAnnounce = "Announce";
    const int MostDigits = 99_999_999;

    /// <summary>What the player has seen in an earlier run.</summary>
    public string lastAnnounceCode = Platform.Preferences.GetString(sectionAnnounce);
    public string? curAnnounceCode;
    public List<string> content = [];
    public string title = "";

    public string Title => title;
    public List<string> Content => content;

    /// <summary>The number keeps caches from answering.</summary>
    public string URL => $"{AppStart.clientUpdate.announceUrl}?{Platform.Random.Next(1, MostDigits)}";

    public bool CanShowAnnounce => LoginView.Instance.IsOpened && content.Count > 0 && curAnnounceCode != null && curAnnounceCode != lastAnnounceCode;

    public void SaveAnnounce(string announce)
    {
        // Whatever else may come, like the page of a network that wants a sign-in, is no news, and forgets none.
        if (!ParseAnnounce(announce)) return;
        curAnnounceCode = GetSaveCode(announce);
        Platform.Preferences.Set(sectionAnnounce, curAnnounceCode);
    }

    public static string GetSaveCode(string text)
    {
        int sum = 0;
        foreach (char letter in text) sum = unchecked(sum + letter);
        return sum.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>False when it is no news; then the old ones stay.</summary>
    public bool ParseAnnounce(string text)
    {
        try
        {
            if (XDocument.Parse(text).Root is not { Name.LocalName: "root" } root) return false;
            title = root.Element("title")?.Value.Trim() ?? "";
            content = [.. root.Elements("content").Select(page => page.Value.Trim())];
            return true;
        }
        catch (System.Xml.XmlException error)
        {
            MyDebug.LogWarning("The news cannot be read: " + error.Message);
            return false;
        }
    }

    public void ClearReadInfo() => Platform.Preferences.Delete(sectionAnnounce);

    /// <summary>News are nobody's own: they stay through a logout.</summary>
    public override void Clear() { }
}
