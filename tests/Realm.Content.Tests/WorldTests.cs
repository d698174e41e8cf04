/*
 * Reads the world's tables and its packages once, then checks one against the other: addresses of
 * models, sounds and effects, icons, sprites, wardrobe pieces, quest prey and the skeletons of
 * three bodies. The tests share two static members, the package files and the tables, and do not
 * change the tables. Rows hands a table out by its row type, and Named turns rows into package
 * addresses. Most checks collect the offenders and compare them with an empty list, so a failure
 * shows what is missing.
 */
using System.Numerics;
using System.Xml.Linq;
using Realm.Engine.Assets;
using Realm.Engine.Packages;
using Realm.Engine.Ui;
using Realm.Engine.Ui.Layout;
using Realm.Tables;

namespace Realm.Content.Tests;

/// <summary>What the tables of the sample world name must lie in its packages.</summary>
public sealed class WorldTests
{
    /// <summary>
    /// Must stand above `tables`: static fields are set in the order of the text, and ReadTables
    /// opens a package through this one.
    /// </summary>
    static readonly PackageFiles files = new(PackageFiles.FindInstall());
    static readonly Dictionary<string, Dictionary<uint, object>> tables = ReadTables();

    /// <summary>
    /// Runs the reader to its end, because it works in steps and hands the tables over through the
    /// callback. Until that call `read` is the empty dictionary, and every Rows call would then
    /// fail for want of its key.
    /// </summary>
    static Dictionary<string, Dictionary<uint, object>> ReadTables()
    {
        Dictionary<string, Dictionary<uint, object>> read = [];
        using var reading = SysDataRead.Read(files.Open("Xml/BinData").Load<FileData>().Bytes, all => read = all);
        while (reading.MoveNext()) { }
        return read;
    }

    /// <summary>
    /// The simple name of the row type is the key, so a renamed class no longer finds its table and
    /// throws KeyNotFoundException. The cast is made row by row as the caller enumerates.
    /// </summary>
    static IEnumerable<T> Rows<T>() => tables[typeof(T).Name].Values.Cast<T>();

    /// <summary>
    /// Builds the addresses lazily and may give the same one many times; the caller removes the
    /// doubles. The patterns repeat how the packages are laid out, so a moved folder has to be
    /// changed here too.
    /// </summary>
    static IEnumerable<string> Named()
    {
        foreach (var monster in Rows<SysMonsterVo>()) yield return $"Model/Monster/{monster.res}/Model/{monster.res}";
        // `model_url` decides the folder: model 5 gives Model/Npc/5/Model/NPC_5 when it is 0, and
        // Model/Monster/5/Model/5 otherwise.
        foreach (var npc in Rows<SysNpcVo>())
            yield return npc.model_url == 0 ? $"Model/Npc/{npc.model}/Model/NPC_{npc.model}" : $"Model/Monster/{npc.model}/Model/{npc.model}";
        foreach (var wing in Rows<SysWingVo>()) yield return $"Model/wing/{wing.model}/Model/{wing.model}";
        foreach (var mount in Rows<SysMount>()) yield return $"Model/Monster/{mount.model}/Model/{mount.model}";
        foreach (var pet in Rows<SysPetBase>()) yield return $"Model/Monster/{pet.model}/Model/{pet.model}";
        // A piece worn at position 2 is a whole body under Model/Role, and a piece at another
        // position is looked for under Model/Weapon, without a folder of its own. Rows whose
        // `resource_id` is 0 name no model and are passed over.
        const int Armour = 2;
        foreach (var worn in Rows<SysEquipVo>().Where(piece => piece.resource_id > 0))
            yield return worn.pos == Armour ? $"Model/Role/{worn.resource_id}/Model/{worn.resource_id}" : $"Model/Weapon/{worn.resource_id}";
        foreach (var role in Rows<SysRoleBaseInfoVo>())
        {
            yield return $"Model/Role/{role.Model}/Model/{role.Model}";
            yield return $"Model/Weapon/{role.weapon}";
            // Each hair goes with each colour, and two digits are kept for the colour: hair 12
            // with colour 3 is material 1203 in folder 12. Faces are numbered the same way from
            // the head.
            foreach (uint hair in role.Hairstyle)
                foreach (uint color in role.Haircolor) yield return $"Model/Role/Hair/{hair}/FBX/Materials/{hair * 100 + color}";
            foreach (uint face in role.Face) yield return $"Model/Role/Head/{role.head}/FBX/Materials/{role.head * 100 + face}";
        }
        // The text is a list of lists. "[[1,20],[2,30]]" splits into "[[1,20" and "2,30]]"; the
        // second value of each, freed of its brackets, gives 20 and 30. A part without a comma has
        // no second value and is dropped before it is indexed.
        foreach (var piece in Rows<SysEquipVo>())
            foreach (var row in piece.skin_effect.Split("],[").Where(row => row.Contains(',')))
                yield return $"Effect/Weapon/{row.Split(',')[1].Trim('[', ']')}";
        foreach (var map in Rows<SysMapVo>())
            foreach (string music in map.bgMusic.Trim('[', ']').Split(',')) yield return $"Music/Scene/{music}";
        // `sound_id` is a list of lists and is flattened first, while `sound_hit` is already flat
        // and is appended as it is.
        foreach (var skill in Rows<SysSkillBaseVo>())
            foreach (uint sound in skill.sound_id.SelectMany(sounds => sounds).Concat(skill.sound_hit)) yield return $"Music/Skill/{sound}";
        // An effect of 0 stands for none, so it is left out before an address is made.
        foreach (var action in Rows<SysSkillActionVo>())
            foreach (uint effect in action.use_eff.Concat(action.tar_eff).Where(effect => effect > 0)) yield return $"Effect/Skill/{effect}";
        foreach (var buff in Rows<SysBuffVo>().Where(buff => buff.effect > 0)) yield return $"Effect/Main/{buff.effect}";
    }

    [Fact]
    public void Every_model_sound_and_effect_that_a_table_names_exists() =>
        Assert.Equal([], Named().Distinct().Where(address => files.Find(address) == null));

    /// <summary>Who wears a body without them swings at monsters and never hits.</summary>
    [Fact]
    public void Every_body_that_can_be_worn_has_its_actions()
    {
        // The action data is searched as plain text for the model number followed by "r", such as
        // "1001r" for model 1001. What is listed on failure are the ids of the wardrobe rows.
        const uint Body = 2;
        string actions = files.Open("Xml/ActData").Load<FileData>().Text;
        Assert.Equal([], Rows<SysWardrobe>().Where(piece => piece.type == Body && !actions.Contains($"{piece.model}r")).Select(piece => piece.id));
    }

    [Fact]
    public void Every_look_that_a_new_character_may_choose_is_a_piece_of_the_wardrobe_and_so_is_kept()
    {
        // Builds pairs of type and print as the wardrobe has them: head 11 with face 2 becomes (1,
        // 1102), hair 12 with colour 3 becomes (4, 1203). The cast to uint gives both halves one
        // tuple type, without which Concat and Except would not fit together.
        const uint Head = 1, Hair = 4;
        var offered = Rows<SysRoleBaseInfoVo>().SelectMany(role => role.Face.Select(face => (Head, (uint)role.head * 100 + face))
            .Concat(role.Hairstyle.SelectMany(hair => role.Haircolor.Select(color => (Hair, hair * 100 + color)))));
        Assert.Equal([], offered.Except(Rows<SysWardrobe>().Select(piece => (piece.type, piece.print))));
    }

    /// <summary>The world counts by `req`, and the client reads `kill_monster`.</summary>
    [Fact]
    public void A_quest_that_names_its_prey_twice_names_the_same_number()
    {
        // Picks the quests whose two columns speak of the same prey. With `req` "301,5" the other
        // column must begin with "[301,", and the test then wants exactly "[301,5]". The comma in
        // the prefix keeps 301 from matching 3012.
        var hunts = Rows<SysTask>().Where(quest => quest.req.Length > 2 && quest.kill_monster.StartsWith($"[{quest.req.Split(',')[0]},", StringComparison.Ordinal)).ToArray();
        // Assert.All passes on an empty list, so without this line a changed column format would
        // make the test check nothing.
        Assert.NotEmpty(hunts);
        Assert.All(hunts, quest => Assert.Equal($"[{quest.req}]", quest.kill_monster));
    }

    /// <summary>Without it they lie under a dark veil in the bag, as if they could not be used.</summary>
    [Fact]
    public void All_goods_pass_the_bags_filter() => Assert.Equal([], Rows<SysItemVo>().Where(item => !item.filter).Select(item => item.name));

    [Fact]
    public void Every_icon_that_a_table_names_exists()
    {
        // Each array holds the atlases in which one kind of icon may lie. Goods have two, and a
        // picture in either of them is enough.
        AtlasData Atlas(string address) => files.Open(address).Load<AtlasData>();
        AtlasData[] goods = [Atlas("UI/Icon/CommonIcon/CommonIcon1"), Atlas("UI/Icon/MonsterHeadIcon/MonsterHeadAtlas")],
            skills = [Atlas("UI/Icon/SkillIcon/SkillIcon")],
            titles = [Atlas("UI/Icon/TitleIcon/TitleIcon")];
        // Of two pictures with one number, goods would show the monster's head.
        Assert.Equal([], Rows<SysItemVo>().Where(item => Array.TrueForAll(goods, atlas => atlas.TryGet(item.icon.ToString(), out _))).Select(item => item.name));
        // Pairs each icon number, as text, with the atlases to search. Skills with icon 0 and
        // titles whose `res_type` is not 2 are left out, since they name no picture here.
        var named = Rows<SysItemVo>().Select(item => (item.icon.ToString(), goods))
            .Concat(Rows<SysEquipVo>().Select(piece => (piece.icon.ToString(), goods)))
            .Concat(Rows<SysMonsterVo>().Select(monster => (monster.icon.ToString(), goods)))
            .Concat(Rows<SysSkillBaseVo>().Where(skill => skill.icon > 0).Select(skill => (skill.icon.ToString(), skills)))
            .Concat(Rows<SysFightPointTitleVo>().Select(title => (title.title.ToString(), titles)))
            .Concat(Rows<SysTitleVo>().Where(title => title.res_type == 2).Select(title => (title.res_id.ToString(), titles)));
        Assert.Equal([], named.Where(icon => !icon.Item2.Any(atlas => atlas.TryGet(icon.Item1, out _))).Select(icon => icon.Item1).Distinct());
    }

    [Fact]
    public void Every_sprite_that_an_effect_or_a_layout_names_exists()
    {
        // Keeps each atlas after its first use, because many sprites share one and loading it for
        // every sprite would be slow.
        var atlases = new Dictionary<string, AtlasData>();
        AtlasData Atlas(string name) =>
            atlases.TryGetValue(name, out var atlas) ? atlas : atlases[name] = files.Open("UI/Common/" + name).Load<AtlasData>();
        // Shared looks are drawn as sprites, too. Whoever asks for a colour has them read.
        Layouts.Color("gold");
        // The disk is walked to learn which packages there are; the path relative to the install
        // folder is then the address that Open takes.
        string install = PackageFiles.FindInstall();
        // Splitting at the form feed gives text, name, text, name, text, so parts 0, 2 and 4 are
        // parsed and the names between them are not XML. A sprite with a brace in it is filled in
        // later and cannot be looked up; one without an atlas belongs to "common".
        var drawn =
            from folder in new[] { "ui", "effect" }
            from file in Directory.EnumerateFiles(Path.Combine(install, folder), "*.assetbundle", SearchOption.AllDirectories)
            let package = files.Open(Path.GetRelativePath(install, file))
            where package.AssetNames[0].EndsWith(".xml", StringComparison.Ordinal)
            // A layout brings its files of blocks along: a page with the name of each, then one with its text.
            from page in package.Load<FileData>().Text.Split('\f').Where((_, number) => number % 2 == 0)
            from element in XDocument.Parse(page).Descendants()
            let sprite = element.Attribute("sprite")?.Value
            where sprite is { Length: > 0 } && !sprite.Contains('{')
            select (file, element.Attribute("atlas")?.Value ?? "common", sprite);
        // Only atlases whose name begins with "common" are checked. The shared looks are asked
        // first, so an atlas is loaded only for a sprite that is not among them.
        Assert.Equal([], drawn.Where(picture =>
            picture.Item2.StartsWith("common", StringComparison.Ordinal) && BoxLook.Find(picture.sprite) == null && !Atlas(picture.Item2).TryGet(picture.sprite, out _)));
    }

    [Theory]
    [InlineData("Model/Role/1001/Model/1001")]
    [InlineData("Model/Role/2002/Model/2002")]
    [InlineData("Model/Role/3002/Model/3002")]
    public void A_body_has_the_nodes_and_movements_that_the_game_asks_for(string address)
    {
        var body = files.Open(address).Load<ModelData>();
        // Gives the index of the first node with this parent and name, or -1. As -1 is also the
        // parent of a root, a failed search must be caught before its result is used as a parent.
        int Child(int parent, string name) => Array.FindIndex(body.Nodes, node => node.Parent == parent && node.Name == name);
        int at = -1;
        string[] arm = ["Pelvis", "Spine", "Spine1", "Neck", "R Clavicle", "R UpperArm", "R Forearm", "R Hand"];
        // Walks down from the root "Bip001" to "weapon_hand": each index found becomes the parent
        // of the next search, so the bones must hang on each other in just this order.
        foreach (string name in arm.Select(bone => $"Bip001 {bone}").Prepend("Bip001").Append("weapon_hand"))
            Assert.True((at = Child(at, name)) >= 0, name);
        // The node must be a root, but not the first node of the list; a missing one gives -1 and
        // fails as well.
        Assert.True(Child(-1, "head_pos") > 0);
        // The spelling is that of the clips in the data, "idel" included, and must not be
        // corrected here alone. Clips beyond these are allowed.
        string[] asked =
        [
            "idel", "run", "attack1", "attack4", "skill1", "hit", "die", "hitfly", "float", "jump", "fall", "falling", "climb", "idel_city",
            "idel_city1", "show", "show_city", "victory", "ride_idel", "ride_run2", "power", "sprint",
        ];
        Assert.Equal([], asked.Except(body.Clips.Select(clip => clip.Name)));
        // Nobody stands on his head: the highest point at rest is above the lowest, and a person is as tall as the guide says.
        Assert.InRange(body.Parts[0].Mesh.Max.Y, 1, 1.4f);
        // Normals must have length 1 within a hundredth.
        Assert.All(body.Parts[0].Mesh.Normals, normal => Assert.Equal(1, normal.Length(), 0.01f));
    }
}
