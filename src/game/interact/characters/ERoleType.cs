namespace QuorrinWorld.Interact;

/// <summary>The groups of characters; the names are also their keys in the save file.</summary>
public enum ERoleType
{
    [RoleType(typeof(InitAnimalRoleData))] INIT_ANIMAL_ROLE = 1,
    [RoleType(typeof(InitCreatedRoleData))] INIT_CREATED_ROLE = 2,
    [RoleType(typeof(CustomCreatedRoleData))] CUSTOM_CRAETED_ROLE = 3,
    [RoleType(typeof(SceneAvaliableRoleData))] SCENE_AVALIABLE_ROLE = 4,
    [RoleType(typeof(EventBindingNormalRoleData))] EVENT_BINDING_ROLE = 5,
}

/// <summary>Names the class that builds and saves a group of characters.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class RoleTypeAttribute(Type roleType) : TazuDescriptionAttribute(roleType.Name)
{
    public Type RoleType { get; } = roleType;
}
