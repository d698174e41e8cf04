namespace Realm.Game.Common.Vo;

// Values written straight into labels.
public static partial class VoUtils
{
    public static void SetLabelColorByEnough(UILabel lab, long need, long hav) =>
        lab.color = hav < need ? ColorConst.RED2_COLOR : ColorConst.GREEN1_COLOR;

    /// <summary>Names into one label and values into the other, a line for each row of [attribute, value].</summary>
    public static void FormatAttr(List<uint[]>? list, UILabel? lab, UILabel? value, string formatLab, string formatVal)
    {
        lab?.text = Lines(row => string.Format(formatLab, GetRoleAttr((int)row[0])));
        value?.text = Lines(row => string.Format(formatVal, GetAttr(row[1], (ulong)row[0])));

        string Lines(Func<uint[], string> line) => string.Join('\n', (list ?? []).Select(line));
    }

    /// <summary>A job that something asks for: as text, or from a stage of the job change on as a picture, where the label has room for one.</summary>
    public static void setJobName(UILabel lab, byte job, byte joblvl, string str, string color)
    {
        if (job == 0)
        {
            lab.text = color + Word("EquiptTipsView_2900") + str;
            return;
        }
        var picture = lab.Owner.Find("sp")?.Get<UISprite>();
        if (joblvl == 0)
        {
            if (JobWord(job) is { } word) lab.text = color + LanguageManager.GetWord(word) + str;
            picture?.spriteName = "";
            return;
        }
        lab.text = picture == null ? color + PlayerConst.GetJobName(job, joblvl) + str : "";
        if (picture == null || JobPicture(job, joblvl) is not { } name) return;
        (picture.atlasName, picture.spriteName) = ("common", name);
    }

    static string? JobWord(byte job) => job switch { 1 => "VoUtils_500", 2 => "VoUtils_600", 3 => "VoUtils_700", _ => null };

    static string? JobPicture(byte job, byte joblvl) => (job, joblvl) switch
    {
        (1, 1) => "sx_zi1",
        (1, _) => "sdjs",
        (2, 1) => "sx_zi",
        (2, _) => "pmfs",
        (3, 1) => "sx_zi2",
        (3, _) => "tqss",
        _ => null,
    };
}
