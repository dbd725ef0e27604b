/*
 * Fills a list row from its `dataSource`: the cell and name directly, the current effect as a text
 * that depends on the kind of skill, and a red dot from the player's acceptable quests.
 */
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { getMagicAttrTxt } from '../../items/model/attribute-texts';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Column } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { ListRow } from '../../ui/kit/list-row';
import { textColor } from '../../ui/kit/theme';
import { RedPointManager } from '../../ui/red-dots/red-point-manager';
import { BonFireSkillCell } from './bon-fire-skill-cell';
import { type BonfireSkill, questThatRaises } from './bonfire-skills';
import { SHIRT_SKILL } from './bonfire-tables';

/** Row for a skill of the bonfire. A tap opens a popup about the skill. */
export class BonFireSkillItem extends ListRow<BonfireSkill> {
  private readonly cell = make(BonFireSkillCell, {});
  private readonly txtName = make(Label, { look: 'heavy', fit: true });
  private readonly txtNow = make(Label, { look: 'small', color: textColor.vellum.muted, fit: true });

  constructor(node?: Node) {
    super(node);
    this.style = { height: 112, paddingHorizontal: 14 };
    // `dataSource` is read at the tap, so a row that has been given another skill opens the popup
    // for that one.
    this.onTap = () => LayerManager.showDlgById(DialogName.BonFireSkillInfoDlgUI, this.dataSource);
    this.append([
      this.cell,
      <Column gap={8} grow={1}>
        {[this.txtName, this.txtNow]}
      </Column>,
    ]);
  }

  protected override updateByDataSource(): void {
    const skill = this.dataSource;
    if (!skill) return;
    this.name = `skill${skill.id}`;
    this.cell.row = skill;
    this.txtName.text = skill.name;
    // An effect of 0 hides the text.
    this.txtNow.visible = !!skill.loot;
    // An attribute skill names its attribute. Otherwise a `loot` of 5 reads "Cost -5%" for the
    // shirt skill and "Current 5" for the others.
    if (skill.magic) this.txtNow.text = getMagicAttrTxt(skill.magic, skill.loot, undefined, true, { join: ' +' });
    else this.txtNow.text = skill.id === SHIRT_SKILL ? `Cost -${skill.loot}%` : `Current ${skill.loot}`;
    // The dot doesn't depend on the skill's type: an acceptable quest from `otherpar` is enough,
    // unless the skill is at its highest level.
    RedPointManager.showOrHideRed(this, !!questThatRaises(skill));
  }
}
