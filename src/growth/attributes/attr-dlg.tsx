/*
 * Shows the character's attributes in a popup, as four lists in two columns beneath the power
 * plate. The lists are made once with the dialog and read their first values then. Later changes
 * come in through one event and are handed to all lists, each of which picks out the lines that
 * concern it.
 */
import { EventType } from '../../core/events/event-type';
import { attributeGroups } from '../../items/model/attribute-groups';
import { PowerPlate } from '../../items/widgets/power-plate';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Column, Row } from '../../ui/kit/box';
import { Popup } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { AttributeList } from './attribute-list';

/** Popup with all attributes of the character. The values update while it is open. */
export class AttrDlg extends BaseDialog {
  override kind = 'popup' as const;
  override closesOutside = true;
  private readonly groups = attributeGroups.map((group) => new AttributeList(group));

  view = () => {
    // Goes by the order of `attributeGroups`: groups that swap places there swap places in the
    // popup too.
    const [baseAttrNode, atkAttrNode, specialAttrNode, defenseAttrNode] = this.groups;
    return (
      <Popup
        title="Attribute"
        onClose={this.onClickCloseBtn}
        onRules={() => this.onRuleBtnEvent('shuxing')}
        pageStyle={{ gap: 12, padding: 22, paddingTop: 14 }}
      >
        <PowerPlate />
        <Row align="flex-start" gap={14} style={{ alignSelf: 'stretch' }}>
          <Column gap={14} grow={1}>
            {[baseAttrNode, defenseAttrNode]}
          </Column>
          <Column gap={14} grow={1}>
            {[atkAttrNode, specialAttrNode]}
          </Column>
        </Row>
        <Label
          look="caption"
          color={textColor.vellum.muted}
          align="center"
          text="AP: seconds per hit · SP: attack power · Sta: stamina"
          wrap
        />
      </Popup>
    );
  };

  override onLoad(): void {
    super.onLoad();
    // The handler passes changes on only while the dialog is shown, so no highlight runs on a
    // hidden one.
    this.on.addEvent(EventType.ATTR_CHANGE, (changes) => {
      if (this.node.isShown) for (const group of this.groups) group.showChanges(changes);
    });
  }
}
