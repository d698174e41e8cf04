using System.Numerics;
using Realm.Engine;
using Realm.Engine.Assets;
using Realm.Engine.Effects;
using Realm.Engine.Models;
using Realm.Engine.Scene;

namespace Realm.Samples;

/// <summary>A person or monster of the sample scene: a body with exchangeable parts that move in step with it.</summary>
sealed class SampleActor : Component
{
    readonly List<(ClipPlayer Player, int Job)> players = [];
    DrawGroup group = null!;
    float flash;

    /// <summary>Carries the figure: facing left mirrors it.</summary>
    SceneObject figure = null!;
    string action = "";

    public int Hp, HpFull = 1;
    public float Speed = 2.4f;
    public float Height = 2.4f;
    /// <summary>Where the plate belongs.</summary>
    public Vector3 Top => Owner.Position + new Vector3(0, Height, 0);
    public bool Dead => Hp <= 0;
    public Vector2 Place => new(Owner.LocalPosition.X, Owner.LocalPosition.Y);
    public bool FacesLeft { get; private set; }

    /// <summary>What happens when the blow of the running attack lands.</summary>
    public Action? Strike;
    public Action? Died;

    public static SampleActor Make(string name, SceneObject parent, int job, float scale, string body, params (string Bone, string Model)[] parts)
    {
        var node = new SceneObject(name, parent);
        var actor = node.Add<SampleActor>();
        actor.group = node.Add<DrawGroup>();
        actor.figure = new SceneObject("figure", node) { LocalScale = new(scale), LocalAngles = new(0, 90, 0) };
        AddShadow(node, scale);
        var trunk = actor.AddPart(actor.figure, body, 0);
        foreach (var (bone, model) in parts)
        {
            // Head and hair know the fighting movements of each job by its number.
            var at = bone.Length == 0 ? actor.figure : trunk.Bone(bone) ?? actor.figure;
            actor.AddPart(at, model, bone.Length == 0 ? job : 0);
        }
        foreach (var clip in actor.players[0].Player.Clips)
            if (clip.Events.Length == 0) clip.Events = EventsOf(clip);
        actor.players[0].Player.Told += (_, told) =>
        {
            if (told.Name == "CheckDamanage") actor.Strike?.Invoke();
            if (told.Name == "DeathCallBack") actor.Died?.Invoke();
        };
        actor.Act("idel");
        return actor;
    }

    ModelRenderer AddPart(SceneObject parent, string address, int job)
    {
        var part = new SceneObject(address.Split('/')[^1], parent);
        var model = part.Add(new ModelRenderer { Model = Platform.Folders.Packages.Open(address).Load<ModelData>() });
        if (model.Model!.Clips.Length > 0) players.Add((part.Add<ClipPlayer>(), job));
        return model;
    }

    /// <summary>In the game the action data tells when blows land; here all land at the same part of their movement.</summary>
    static ClipEvent[] EventsOf(ClipData clip) =>
        clip.Name == "die" ? [new(clip.Length, "DeathCallBack")]
        : clip.Name.StartsWith("attack", StringComparison.Ordinal) || clip.Name.StartsWith("skill", StringComparison.Ordinal) ? [new(clip.Length * 0.44f, "CheckDamanage")]
        : [];

    static void AddShadow(SceneObject node, float scale)
    {
        var shadow = new SceneObject("shadow", node);
        shadow.Add(new SpriteRenderer { sprite = "foot_shadow", width = 1.15f * scale, height = 0.34f * scale, OrderStep = -8 });
    }

    /// <summary>Starts a movement on all parts at once; the running one goes on unless it has to begin again.</summary>
    public void Act(string clip, bool again = false)
    {
        if (action == clip && !again) return;
        action = clip;
        foreach (var (player, job) in players)
            if (!(job > 0 && player.Play($"{clip}_{job}")) && !player.Play(clip)) player.PlayDefault();
    }

    /// <summary>Busy with a blow or a stagger.</summary>
    public bool Busy => action is not ("idel" or "run" or "idel_city") && players[0].Player.Playing;

    public void Face(bool left)
    {
        FacesLeft = left;
        var scale = figure.LocalScale;
        figure.LocalScale = scale with { Z = left ? -MathF.Abs(scale.Z) : MathF.Abs(scale.Z) };
    }

    /// <summary>Walks for one frame; no direction stands still.</summary>
    public void Walk(Vector2 direction)
    {
        if (Dead || Busy) return;
        if (direction == default)
        {
            Act("idel");
            return;
        }
        if (MathF.Abs(direction.X) > 0.1f) Face(direction.X < 0);
        Act("run");
        var place = Owner.LocalPosition + new Vector3(direction.X, direction.Y * 0.7f, 0) * Speed * Platform.Clocks.Delta;
        Owner.LocalPosition = SampleScene.KeepOnGround(place);
    }

    public void Hurt(int damage)
    {
        Hp = Math.Max(0, Hp - damage);
        flash = 1;
        Act(Dead ? "die" : "hit", again: true);
    }

    public float Alpha { set => group.Alpha = value; }

    protected override void Step()
    {
        group.Stand(0, Owner.LocalPosition.Y);
        if (!Dead && !Busy && action is not ("idel" or "run" or "idel_city")) Act("idel");
        if (flash <= 0) return;
        flash = MathF.Max(0, flash - Platform.Clocks.Delta * 5);
        group.Glow = new Vector3(0.7f, 0.6f, 0.5f) * flash;
    }
}
