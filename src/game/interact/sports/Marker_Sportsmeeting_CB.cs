using System.Globalization;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A scoreboard. The children of "score" are its plates; a tap on one counts up, and after the last number comes 0.</summary>
[Needs("score")]
[Reads("plates", nameof(tazuCustomBehaviourItem.relatedStrVals), typeof(ETextType))]
[Reads("sound", nameof(tazuCustomBehaviourItem.relatedIntVal), typeof(tazuAudioItem))]
public sealed class Marker_Sportsmeeting_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    /// <summary>What a plate shows: 00 to 99, or 0 to 9.</summary>
    public enum ETextType
    {
        Double_Digit = 1,
        Single_Digit = 2,
    }

    public override void InitBehaviour()
    {
        foreach (var (root, kind) in Find("score").Children.Zip(Row.relatedStrVals, (root, kind) => (root, Enum.Parse<ETextType>(kind))))
        {
            var plate = kind == ETextType.Single_Digit ? new SD_TextItem(root) : new DD_TextItem(root);
            OnTap(() => Count(plate), on: plate.Collider.Node);
        }
    }

    void Count(DD_TextItem plate)
    {
        plate.ChangeNum();
        PlaySound(Row.relatedIntVal);
    }

    /// <summary>A plate with two digits.</summary>
    public class DD_TextItem
    {
        readonly WorldText text;
        int index = -1;

        public DD_TextItem(Node root)
        {
            (text, Collider) = (root.Get<WorldText>()!, root.GetBelow<TouchShape>(inactiveToo: true)!);
            ChangeNum();
        }

        public TouchShape Collider { get; }

        protected virtual string NumberFormat => "{0:D2}";

        protected virtual int NumberRange => 100;

        public void ChangeNum()
        {
            index = (index + 1) % NumberRange;
            text.Text = string.Format(CultureInfo.InvariantCulture, NumberFormat, index);
        }
    }

    /// <summary>A plate with one digit.</summary>
    public sealed class SD_TextItem(Node root) : DD_TextItem(root)
    {
        protected override string NumberFormat => "{0}";

        protected override int NumberRange => 10;
    }
}
