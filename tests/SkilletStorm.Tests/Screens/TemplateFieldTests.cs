using System.Collections;
using System.Reflection;

namespace SkilletStorm.Tests;

/// <summary>The packer sees to required fields, one template at a time. An optional field or a list could be left out by all of them, and its rule with it.</summary>
public class TemplateFieldTests
{
    /// <summary>Choices for the screens and buttons that a server may send; those of the build have no use for them.</summary>
    static readonly string[] spare =
        ["EventPopupBtnController.callback_data", "UILoader.skeletonIcon", "SpineShaderAssign.shaderName", "UIBase.anim", "UIBase.animatorPopup"];

    [Fact]
    public void Every_field_for_templates_is_set_by_one()
    {
        var game = typeof(GameManager).Assembly;
        using var stage = new TestStage(content: Content.FindFolder(), game: game);
        var bundles = Directory.GetFiles(Path.Combine(Content.FindFolder(), Content.BundleFolder)).Select(file => Bundle.Open(file)!);
        var templates = Content.Templates.Select(Content.Get<Node>).Concat(bundles.SelectMany(bundle => bundle.GetAll<Node>()));
        var components = templates.SelectMany(ComponentsOf!).ToList<object>();

        var unset = game.GetTypes().Where(type => type.IsSubclassOf(typeof(Component)) && !type.IsGenericTypeDefinition)
            .SelectMany(type => Unset(type, components.FindAll(type.IsInstanceOfType))).Except(spare).ToList();
        Assert.True(unset.Count == 0, $"No template sets these. Give each its widget, or [NonSerialized] if code fills it:\n{string.Join("\n", unset)}");
    }

    static IEnumerable<Component> ComponentsOf(Node node) => node.Components.Concat(node.Nodes.SelectMany(ComponentsOf));

    /// <summary>Marked fields, and the public widgets of a class or record that templates have.</summary>
    static IEnumerable<string> Unset(Type type, List<object> owners)
    {
        foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
        {
            if (TemplateMembers.Find(type, field.Name) == null) continue;
            var values = owners.Select(field.GetValue).Where(value => value is not (null or ICollection { Count: 0 })).ToList();
            var isWanted = field.IsDefined(typeof(FromTemplateAttribute)) || owners.Count > 0 && field.FieldType.IsAssignableTo(typeof(StageObject));
            if (isWanted && values.Count == 0 && !field.FieldType.IsValueType) yield return $"{type.Name}.{field.Name}";
            if (field.FieldType.Assembly == type.Assembly && field.FieldType.IsDefined(typeof(SerializableAttribute), false) && values.Count > 0)
                foreach (var inner in Unset(field.FieldType, values!)) yield return inner;
        }
    }
}
