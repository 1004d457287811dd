using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <remarks>Making sprites from the texts of a wear row: "16|crown/fore|p:0;0.5|s:0.8;0.8;1".</remarks>
public partial class TazuPlacerRoleRelated_RoleWear
{
    public const char SPLIT_SEP = '|', COMMON_SEP = SPLIT_SEP, TRANS_DATA_SEP = ':';
    public const string POS_PREFIX = "p", ROTATION_PREFIX = "r", SCALE_PREFIX = "s";

    /// <summary>The seconds that a garment takes to move onto a body.</summary>
    public const float MOVE_DURATION = 0;

    /// <summary>Clips find nodes by name, so this is the name of no body part.</summary>
    const string SpriteNodeName = "wear";

    /// <summary>What each key of a transform item does to a sprite.</summary>
    public static readonly IReadOnlyDictionary<string, Action<Sprite, string>> TransDatActDict =
        new Dictionary<string, Action<Sprite, string>>
        {
            [POS_PREFIX] = (sprite, value) => sprite.Node.LocalPosition = new Vector3(Extensions.String2Vec2(value), 0),
            [ROTATION_PREFIX] = (sprite, value) => sprite.Node.LocalAngle = Extensions.String2Vec3(value).Z,
            [SCALE_PREFIX] = (sprite, value) => sprite.Node.LocalScale = Extensions.String2Vec3(value),
        };

    /// <summary>The value by which each key is reset.</summary>
    public static readonly IReadOnlyDictionary<string, string> TransDefDatDict =
        new Dictionary<string, string> { [POS_PREFIX] = "0;0", [ROTATION_PREFIX] = "0;0;0", [SCALE_PREFIX] = "1;1;1" };

    /// <summary>Makes an empty sprite on a new node, on the unit's layer.</summary>
    public static Sprite GetNewBodyViewNode(ITazuUnit unit, Node parent)
    {
        var node = new Node(SpriteNodeName, parent)
        {
            Layer = unit.UnitView.TrsTazu.Layer,
            LocalPosition = AbsRoleWear.DefNodePos,
            LocalAngle = AbsRoleWear.DefNodeRotation.Z,
            LocalScale = AbsRoleWear.DefNodeScale,
        };
        return node.Add(new Sprite { Material = TazuInteractUtils.Instance.MatOrigin });
    }

    /// <summary>Applies transform items such as "p:0;0.5". Unknown keys are ignored.</summary>
    static void Transform(Sprite sprite, IEnumerable<string> items)
    {
        foreach (var item in items)
            if (item.Split(TRANS_DATA_SEP) is [var key, var value]) TransDatActDict.GetValueOrDefault(key)?.Invoke(sprite, value);
    }

    static void ResetTransform(Sprite sprite)
    {
        foreach (var (key, apply) in TransDatActDict) apply(sprite, TransDefDatDict[key]);
    }

    /// <summary>Gives the sprites the orders after <paramref name="order"/>, and returns the last one used.</summary>
    static int Number(IEnumerable<Sprite> sprites, int order)
    {
        foreach (var sprite in sprites) sprite.Order = ++order;
        return order;
    }

    static void AddToLayer(OrderedDictionary<int, List<Sprite>> layers, int layer, Sprite sprite)
    {
        layers.TryAdd(layer, []);
        layers[layer].Add(sprite);
    }
}
