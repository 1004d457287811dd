/*
 * Adds an animal character to the toybox as table rows plus a drawing built from code. Animal
 * stores the clips and the node tree in the catalogue, and links asset, unit, holder and role rows
 * by their ids. Figure builds the tree parent first, and takes whatever Wear left waiting for its
 * root. The rows reach a folder only when BuildInto runs, so animals have to be added before it.
 */
using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

public sealed partial class Toybox
{
    /// <summary>A short day in the life of a face.</summary>
    const string FaceClips = """
        moren 2 loop
        at            0     1
        head   turn   0     4

        chi 1 once
        at            0
        zui    look   open

        xiao .5 once
        at            0
        zui    look   open

        shuijiao 4 loop
        at            0
        head   turn   8

        huazhuang1,huazhuang2,huazhuang3,hold_still 1 once
        at            0
        yan    look   shut
        """;

    /// <summary>
    /// An animal of 2.6 units whose foot is its 0,0. It can be touched anywhere; its hands are at -0.7,0.8 and 0.7,0.8,
    /// its mouth at 0,1.3, the top of its head at 0,2.7.
    /// </summary>
    public void Animal(int role, int unit, string name, int inRightHand = 0)
    {
        catalogue.AddClips("toys/face", FaceClips);
        catalogue.AddTemplate($"toys/{name}", Figure(name));
        Add(new tazuAssetItem { id = unit, assetType = (int)ETazuViewType.Role, assetPath = $"toys/{name}" });
        // The middle id belongs to this animal's own holder row: role 1005 gives 2001005, and that
        // row leads back to the role. Roles in one toybox therefore need different last three
        // digits.
        int[] behaviours = [3003001, 2001000 + role % 1000, 5001001];    // dragger, hands, placer
        Add(new tazuUnitItem { id = unit, unitName = name, unitType = Normal, unitAssetID = unit, behaviourID = behaviours });
        Add(new tazuHolderBehaviourItem { id = behaviours[1], tazuRoleId = role });
        Add(new tazuRoleItem
        {
            id = role,
            name = name,
            roleType = (int)ERoleType.INIT_ANIMAL_ROLE,
            isRealRole = 1,
            tazuUnitId = unit,
            defaultRightHand = inRightHand,
        });
    }

    /// <summary>
    /// Positions are relative to the parent, so heights add up along a path: the mouth is at 1 +
    /// 0.4 - 0.1 = 1.3 and the top of the head at 1 + 0.4 + 1.3 = 2.7.
    /// </summary>
    List<NodePlan> Figure(string name)
    {
        var nodes = new List<NodePlan> { new() { Name = name } };
        PutOn(nodes[0]);
        Part("collider", new(0, 1.3f), touch: new(1.6f, 2.6f));
        Part("storedRoot", default);
        Part("sitpoint", new(0, 0.4f));
        Part("bodyRoot", new(0, 1));
        Part("bodyRoot/body", default);
        // The sign of x mirrors the limbs. An arm's turn of 153.7 and its unit's 180 leave the
        // hand 26.3 degrees from hanging straight down, outward or inward alike on both sides.
        foreach (var (side, x) in new[] { ("l", -1), ("r", 1) })
        {
            Part($"bodyRoot/body/{side}_leg", new(x * 0.25f, -0.5f));
            Part($"bodyRoot/body/{side}_leg/unit", default, isDrawn: true);
            Part($"bodyRoot/body/{side}_arm", new(x * 0.3f, 0.3f), angle: x * -153.7f);
            Part($"bodyRoot/body/{side}_arm/unit", default, angle: 180, isDrawn: true);
            Part($"bodyRoot/body/{side}_arm/unit/hand", new(0, -0.6f));
            Part($"bodyRoot/body/{side}arm_collider", new(x * 0.7f, -0.2f), touch: new(0.5f, 0.6f));
        }
        Part("bodyRoot/body/body", default);
        Part("bodyRoot/body/body/tail", default, isDrawn: true);
        Part("bodyRoot/body/body/unit", default, isDrawn: true);
        Part("bodyRoot/body/body/unit/clothes", default, isDrawn: true);
        Part("bodyRoot/head", new(0, 0.4f));
        Part("bodyRoot/head/db_head", default);
        var settings = new Dictionary<string, string> { ["clips"] = "toys/face", ["reach"] = "bodyRoot" };
        // This goes on the node added last, db_head, so no other Part may come between.
        nodes[^1].Components.Add(new ComponentPlan("armature", settings, 0.01f, name));
        Part("bodyRoot/head/db_head/zui", default);
        Part("bodyRoot/head/db_head/zui/smile", default, isDrawn: true);
        Part("bodyRoot/head/db_head/zui/open", default, isDrawn: true);
        Part("bodyRoot/head/eye", new(0, 0.4f), touch: new(1, 0.3f));
        Part("bodyRoot/head/mouse", new(0, -0.1f), touch: new(0.8f, 0.4f));
        Part("bodyRoot/head/top", new(0, 1.3f), touch: new(1.2f, 0.6f));
        return nodes;

        void Part(string path, Vector2 at, float angle = 0, Vector2 touch = default, bool isDrawn = false)
        {
            var parent = 0;
            // Matching the parent as well as the name tells apart the several nodes called body or
            // unit. A part must come after those above it, since FindIndex gives -1 for one not
            // yet added.
            foreach (var above in path.Split('/')[..^1]) parent = nodes.FindIndex(node => node.Parent == parent && node.Name == above);
            nodes.Add(new NodePlan
            {
                Name = path[(path.LastIndexOf('/') + 1)..],
                Parent = parent,
                Position = at,
                Angle = angle,
                TouchPaths = touch == default ? [] : [Rectangle(touch / 2)],
                Components = isDrawn ? [new ComponentPlan("sprite", new Dictionary<string, string>(), 0.01f, path)] : [],
            });
        }
    }
}
