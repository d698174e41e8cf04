using Realm.Game.Resources;

namespace Realm.Game.Tests.Resources;

public sealed class AssetManagerTests : WindowTest
{
    const string Slime = "Model/Monster/10001/Model/10001.assetbundle";

    static AssetManager Assets => AssetManager.Instance;

    [Fact]
    public void Who_asks_for_the_same_shares_one_load_and_is_answered_a_frame_apart()
    {
        var answers = new List<(int Frame, SceneObject? Asset)>();
        AssetBundleLoader? Ask() => Assets.LoadAsset<SceneObject>(Slime, asset => answers.Add((Platform.Clocks.FrameCount, asset)));

        var first = Ask();
        Assert.Same(first, Ask());
        Assert.Empty(answers);
        Frames(10);
        Assert.Equal(2, answers.Count);
        Assert.Equal(answers[0].Frame + 1, answers[1].Frame);
        Assert.Same(answers[0].Asset, answers[1].Asset);

        // Now it is there, and still nobody is answered within the call.
        Assert.Null(Ask());
        Assert.Equal(2, answers.Count);
        Frames(1);
        Assert.Same(answers[0].Asset, answers[2].Asset);
    }

    [Fact]
    public void The_most_urgent_comes_first_and_what_is_missing_is_answered_with_nothing()
    {
        var order = new List<string>();
        Assets.MaxLoadingNum = 1;
        Ask("Music/UI/3001", Priority.defalt);
        Ask("Music/UI/3002", Priority.defalt);
        Ask("Music/UI/3003", Priority.sound);
        Ask("Music/Nowhere/1", Priority.fastUI);
        Ask("Music/UI/3002", Priority.res);
        Frames(30);
        Assert.Equal(["Music/Nowhere/1: none", "Music/UI/3002", "Music/UI/3002", "Music/UI/3003", "Music/UI/3001"], order);
        Assert.Null(Assets.LoadAsset<SoundData>(""));

        void Ask(string address, Priority priority) => Assets.LoadAsset<SoundData>(address, sound => order.Add(address + (sound == null ? ": none" : "")), priority);
    }

    [Fact]
    public void A_faulty_callback_ends_itself_only()
    {
        int answered = 0;
        Assets.LoadAsset<SoundData>("Music/UI/3001", _ => throw new InvalidOperationException("faulty"));
        Assets.LoadAsset<SoundData>("Music/UI/3001", _ => answered++);
        Frames(10);
        Assert.Equal(1, answered);
        Assert.Contains(Errors, error => error.Contains("faulty"));
    }

    [Fact]
    public void A_change_of_maps_lets_go_what_was_not_used_lately()
    {
        string[] addresses = ["Music/UI/3001", "Music/UI/3002", "Music/UI/3003", "Music/UI/3004"];
        Assets.AddUnDestoryList(addresses[1], true);
        Assets.AddManualList(addresses[2]);
        foreach (string address in addresses) Assets.LoadAsset<SoundData>(address);
        Seconds(6);
        Assets.LoadAsset<SoundData>(addresses[3]);
        Platform.Tasks.Start(Assets.ClearOnChangeMap(true));
        Frames(5);
        Assert.Equal([false, true, true, true], addresses.Select(Assets.ContainsInCachedAssets));
        Assets.ReleaseManual(addresses[2]);
        Assert.False(Assets.ContainsInCachedAssets(addresses[2]));
    }

    [Fact]
    public void A_new_map_forgets_what_the_old_one_asked_for_but_no_question()
    {
        int answered = 0;
        Assets.LoadAsset<SoundData>("Music/UI/3001", _ => answered++);
        ConfirmMgr.Instance.ShowOkAlert("Still there?", ConfirmCommands.OK);
        Assets.ClearWaitingAssetsBundles();
        Frames(10);
        Assert.Equal((0, true), (answered, ConfirmMgr.Instance.CurrentConfirmView!.visible));
    }

    [Fact]
    public void A_new_map_still_hands_over_what_was_there_already()
    {
        int answered = 0;
        Assets.LoadAsset<SoundData>("Music/UI/3001");
        Frames(10);
        Assets.LoadAsset<SoundData>("Music/UI/3001", _ => answered++);
        Assets.ClearWaitingAssetsBundles();
        Frames(2);
        Assert.Equal(1, answered);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void The_file_and_the_object_of_one_address_both_arrive(int framesBetween)
    {
        (object? File, object? Object) got = default;
        Assets.LoadAsset<ModelData>(Slime, file => got.File = file);
        Frames(framesBetween);
        Assets.LoadAsset<SceneObject>(Slime, made => got.Object = made);
        Frames(15);
        Assert.True(got is (ModelData, SceneObject));
    }

    [Fact]
    public void Parked_models_come_back_in_order()
    {
        var (first, second) = (new SceneObject("a"), new SceneObject("b"));
        Assert.True(Assets.AddGCache("mon_1", first, null));
        Assert.True(Assets.AddGCache("mon_1", second, null));
        Assert.False(Assets.AddGCache("mon_1", second, null));
        Assert.False(first.ActiveInTree);
        Assert.Equal([first, second, null], [Assets.TryGetCache("mon_1"), Assets.TryGetCache("mon_1"), Assets.TryGetCache("mon_1")]);
        Assert.True(first.ActiveInTree);

        Assets.AddGCache("mon_1", first, null);
        Assets.RemoveGCache("mon_1");
        Assert.False(first.Alive());
    }

    [Fact]
    public void A_template_that_was_destroyed_is_loaded_again()
    {
        SceneObject? template = null;
        for (int i = 0; i < 2; i++)
        {
            Assert.NotNull(Assets.LoadAsset<SceneObject>(Slime, loaded => template = loaded));
            Frames(10);
            Assert.True(template.Alive());
            template.Destroy();
        }
    }

    [Fact]
    public void What_is_still_to_be_downloaded_is_shown_by_its_stand_in()
    {
        string[] wanted = ["Model/Later/1.assetbundle", "Model/Later/2.assetbundle"];
        var shown = new List<SceneObject?>();
        try
        {
            foreach (string address in wanted)
            {
                GameDownLoadingManager.instance.downList.Add(new(new() { url = address, re_url = Slime }));
                BatchLoader.LoadUnit(address, null, (go, _, _) => shown.Add(go));
            }
            Frames(20);
            Assert.Equal([true, true], shown.Select(AssetManager.IsReplaceObj));
            Assert.Equal((false, true), (Assets.ContainsInCachedAssets(wanted[0]), Assets.ContainsInCachedAssets(Slime)));
        }
        finally { GameDownLoadingManager.Forget(); }
    }

    [Theory]
    [InlineData("Model/Monster/1001/Model/1001.assetbundle", "Model/Monster/1001/FBX/Materials/1001.assetbundle", true)]
    [InlineData("Model/Monster/1001/Model/1001.assetbundle", "Model/Monster/1001/FBX/Materials/100100.assetbundle", true)]
    [InlineData("Model/Monster/1001/Model/1001.assetbundle", "Model/Monster/1001/FBX/Materials/1002.assetbundle", false)]
    [InlineData("Model/Monster/1001/Model/1001.assetbundle", "0", true)]
    public void A_model_may_bring_its_texture_along(string model, string texture, bool contained) =>
        Assert.Equal(contained, BatchLoader.ModelContainMap(model, texture));

    [Fact]
    public void A_model_and_its_texture_arrive_together()
    {
        SceneObject? model = null;
        Picture? texture = null;
        BatchLoader.LoadUnit("Model/Monster/10001/Model/10001.assetbundle", "UI/TextureLoader/loading.assetbundle", (go, map, waits) => (model, texture) = (go, map));
        Frames(12);
        Assert.NotNull(texture);
        Assert.Same(texture, model!.GetBelow<Engine.Models.ModelRenderer>()!.Texture);
    }

    [Theory]
    [InlineData("btn_close", "common")]
    [InlineData("no such sprite", "common3")]
    public void Sprites_are_found_in_their_atlas(string sprite, string atlas)
    {
        if (sprite == "btn_close") sprite = AtlasManager.Instance.GetAtlas("common")!.Sprites.First().Name;
        Assert.Equal(atlas, AtlasManager.Instance.GetCommonAtlas(sprite)!.Name);
    }
}
