namespace Realm.Game.Modules.Mounts.Shared;

/// <summary>How a mount or a pair of wings is presented: its name plate and its model.</summary>
public static class Plates
{
    /// <summary>The size in the table that suits a mount of usual build, and the sizes on a stage.</summary>
    const float UsualSize = 150, MountScale = 1.2f, WingScale = 1.72f;

    static readonly string[] Frames = ["pinzhi_b", "pinzhi_p", "pinzhi_o", "pinzhi_r"];

    public static string MountFrame(uint quality) => Frames[Math.Clamp(quality, 1, Frames.Length) - 1];
    public static string WingFrame(uint quality) => quality is >= 1 and <= 4 ? Frames[quality.Less(2)] : Frames[^1];

    /// <summary>Names are written "stage·name"; one without a stage is all name.</summary>
    public static (string Stage, string Name) Split(string name) =>
        name.Split('·', 2) is [var stage, var rest] ? (stage, rest) : ("", name);

    /// <summary>Without a name the plate goes.</summary>
    public static void Write(SceneObject plate, string? name, string frame = "", string otherStage = "")
    {
        var (stage, rest) = Split(name ?? "");
        plate.Active = name != null;
        plate.Find("jieshu")!.Get<UILabel>()!.text = stage != "" ? stage : otherStage;
        plate.Find("name")!.Get<UILabel>()!.text = rest;
        if (name != null) plate.Find("jieshu/bg")!.Get<UISprite>()!.spriteName = frame;
    }

    public static void ShowMount(this TurningModel stage, SysMount? mount)
    {
        if (mount == null) stage.Clear();
        else stage.Show(DisplayCreater.CreatMount(mount.id, null), mount.size / UsualSize * MountScale);
    }

    public static void ShowWing(this TurningModel stage, uint id, OnFinish? loaded = null) =>
        stage.Show(DisplayCreater.CreatWing(id, loaded), WingScale);
}
