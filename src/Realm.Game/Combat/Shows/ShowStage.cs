using Realm.Engine.Motion;

namespace Realm.Game.Combat.Shows;

/// <summary>
/// A small staged fight within a window: a copy of the hero, monsters, and numbers that rise over them. Nothing of it is real.
/// </summary>
public sealed partial class ShowStage : CommonPart
{
    const float Scale = 75, FacingRight = 90, RiseTime = 0.8f, FadeTime = 0.5f, LabelLife = 0.9f;
    /// <summary>Pets are small beside what they fight.</summary>
    const float PetSize = 1.6f;

    [Child("ground")] UIWidget ground;
    [Child("actors")] SceneObject actors;
    [Child("label")]  UILabel lab_item;

    [OwnState] readonly List<ActionDisplay> cast = [];

    /// <param name="x">From the middle of the stage.</param>
    public RoleDisplay AddHero(float x) =>
        Join(DisplayCreater.CloneMe(actors, new(x, 0, 0), null, Scale, (int)FacingRight, widget: ground));

    /// <summary>It faces the middle. None for one without a row.</summary>
    public MonsterDisplay? AddMonster(uint id, float x)
    {
        if (BaseDataMgr.instance.getSysMonsterVo(id) == null) return null;
        var monster = Join(DisplayCreater.CreateUIMonster(id, actors, Scale, (int)FacingRight, null, ground, null));
        monster.gameObject!.LocalPosition = new(x, 0, 0);
        if (x > 0) monster.gameObject.LocalScale *= new Vector3(1, 1, -1);
        return monster;
    }

    /// <summary>It stands where a hero would.</summary>
    public PetDisplay? AddPet(uint id, float x)
    {
        if (BaseDataMgr.instance.GetSysPet(id) == null) return null;
        var pet = Join(DisplayCreater.CreatePet(new PetVo { PetId = id }));
        pet.AddToUINode(actors, new(x, 0, 0), Scale * PetSize, (int)FacingRight, widget: ground);
        return pet;
    }

    T Join<T>(T actor) where T : ActionDisplay
    {
        actor.Stage = this;
        actor.AddControler();
        cast.Add(actor);
        return actor;
    }

    /// <summary>A number in the letters of the fight rises, shows and is gone.</summary>
    public void ShowLabel(string text, Vector3 from, Vector3 to, float scale = 1)
    {
        var copy = lab_item.Owner.Clone(Owner);
        copy.LocalScale *= scale;
        var label = copy.Get<UILabel>()!;
        (label.text, label.alpha, copy.LocalPosition, copy.Active) = (text, 0, from, true);
        TweenPosition.Begin(copy, RiseTime, to);
        TweenAlpha.Begin(copy, FadeTime, 1).method = Ease.EaseIn;
        Platform.Timers.After(LabelLife, copy.Destroy, copy.Scope);
    }

    protected override void Closed()
    {
        foreach (var actor in cast) actor.Dispose();
        cast.Clear();
    }
}
