/*
 * Finds where the diary's event happened by its PointID.
 */
namespace Hemline;

public partial class UI_Explore_Diary
{
    ExploreMapPointTemplateData Place => ExploreMapPointTemplate.Row(Event.PointID);
}
