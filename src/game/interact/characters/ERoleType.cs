namespace QuorrinWorld.Interact;

/// <summary>The groups of characters; the names are also their keys in the save file.</summary>
public enum ERoleType
{
    [TazuDescription(nameof(InitAnimalRoleData))] INIT_ANIMAL_ROLE = 1,
    [TazuDescription(nameof(InitCreatedRoleData))] INIT_CREATED_ROLE = 2,
    [TazuDescription(nameof(CustomCreatedRoleData))] CUSTOM_CRAETED_ROLE = 3,
    [TazuDescription(nameof(SceneAvaliableRoleData))] SCENE_AVALIABLE_ROLE = 4,
    [TazuDescription(nameof(EventBindingNormalRoleData))] EVENT_BINDING_ROLE = 5,
}
