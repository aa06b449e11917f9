/*
 * Takes one snapshot of KnownPeople.All for as long as the page object lives.
 */
namespace Hemline;

public partial class UI_Album_NPC
{
    readonly NPCData[] people = KnownPeople.All;
}
