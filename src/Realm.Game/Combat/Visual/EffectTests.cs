namespace Realm.Game.Combat.Visual;

/// <summary>For scenes in which effects are tried out: one at a time, each at the press of a button among its children.</summary>
public abstract class EffectTrial : Component
{
    [OwnState] SceneObject? shown;

    protected void OnButton(string name, Action action) => Owner.Find(name)?.Get<Button>()?.onClick = _ => action();

    protected void Spawn(SceneObject template, Vector3 at)
    {
        shown?.Destroy();
        shown = template.Clone(null);
        (shown.Position, shown.Rotation, shown.Active) = (at, Quaternion.Identity, true);
    }

    protected override void Destroyed() => shown?.Destroy();
}

/// <summary>Shows the first of its effects, or one after the other, beside a model that can strike.</summary>
public sealed class FXTest : EffectTrial
{
    public float ScaleFactor = 1;
    public Vector3 Offset;
    public int value = 1;
    public List<SceneObject> effects = [];

    int index;

    protected override void Started()
    {
        OnButton("ShowEffect", () => Show(index = 0));
        OnButton("连招", () => index = Show(index) ? (index + 1) % effects.Count : 0);
    }

    bool Show(int which)
    {
        if (which < effects.Count) Spawn(effects[which], Owner.Position + Offset);
        return which < effects.Count;
    }

    public void ToAttack1() => Attack(1);
    public void ToAttack2() => Attack(2);
    public void ToAttack3() => Attack(3);
    public void ToAttack4() => Attack(4);

    void Attack(int blow) => Owner.GetBelow<ClipPlayer>()?.Play($"attack{value = blow}");
}

/// <summary>Loads and shows the packages of a list, one after the other.</summary>
public sealed class EffectAssetBundleTest : EffectTrial
{
    public List<string> FileList = [];
    public Vector3 Position;

    [OwnState] readonly Dictionary<string, SceneObject> cache = [];
    int index;

    protected override void Started()
    {
        FileList = FileList.ConvertAll(address => address.Replace('\\', '/'));
        OnButton("特效打包测试", ShowNext);
    }

    public void ShowNext()
    {
        if (FileList.Count == 0) return;
        string address = FileList[index];
        if (cache.TryGetValue(address, out var known)) Show(known);
        else AssetManager.Instance.LoadAsset<SceneObject>(address, Show);

        void Show(SceneObject? template)
        {
            index = (index + 1) % FileList.Count;
            if (template != null && Owner.Alive()) Spawn(cache[address] = template, Position);
        }
    }
}
