namespace Realm.Game.Common.Ui;

/// <summary>
/// What shared motions and window helpers ask of the features. A feature puts its answers in when the application starts;
/// until then nothing is there to be moved or opened.
/// </summary>
public static class StageLinks
{
    sealed class Absent : IEffectLink, IMainViewLink, IPlaceLink;

    static readonly Absent absent = new();

    public static IEffectLink Effects { get; set; } = absent;
    public static IMainViewLink MainView { get; set; } = absent;
    public static IPlaceLink Places { get; set; } = absent;

    /// <summary>Back to the defaults; tests begin with it.</summary>
    public static void Reset() => (Effects, MainView, Places) = (absent, absent, absent);
}

public interface IEffectLink
{
    /// <summary>Loads an effect of the interface and hands it over, or nothing when there is none of this id.</summary>
    void CreateUIEffect(string effId, Action<SceneObject?> created) { }
    void SetLoop(SceneObject effect, bool loop) { }
}

/// <summary>The main screen and what lies on it.</summary>
public interface IMainViewLink
{
    /// <summary>The screen's root, and those of the parts that keep their own distance from a cut-out.</summary>
    SceneObject? Root => null;
    SceneObject? BottomLeft => null;
    SceneObject? Skills => null;
    SceneObject? Chat => null;
    /// <summary>Holds the icons of rewards on their way, and the template of one.</summary>
    SceneObject? RewardItems => null;
    SceneObject? RewardItemsMode => null;
}

/// <summary>Maps and windows that a tap on a way to get something leads to.</summary>
public interface IPlaceLink
{
    /// <summary>The first tile of the ground between two points of the current map.</summary>
    bool CheckGround(float x1, float y1, float x2, float y2, out int tx, out int ty)
    {
        tx = ty = -1;
        return false;
    }

    /// <summary>The camera of the current map.</summary>
    Camera? SceneCamera => null;
    /// <summary>An activity of this number exists and is not open now.</summary>
    bool IsActivityShut(int actId) => false;
    void ChangeScene(uint mapId) { }
    void OpenBagForDestroying() { }
    void OpenPanel(int id, uint goodsId, GuideSourceItemVO source) { }
}
