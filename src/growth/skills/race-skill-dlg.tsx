/*
 * Explains a racial ability, using two sources that share one id: the race skill table for the
 * texts and SkillManager for the picture. view() puts an empty column into the frame, and
 * refresh() fills it for the id given as parameter. Every refresh builds the contents anew, so
 * nothing of an earlier ability remains.
 */
import { skillPicture } from '../../combat/quick-bar/skill-on-bar';
import { SkillManager } from '../../combat/skills/skill-manager';
import { make } from '../../engine/make';
import { getMagicAttrTxt } from '../../items/model/attribute-texts';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Box, Column } from '../../ui/kit/box';
import { Chip } from '../../ui/kit/chip';
import { Popup } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { Medallion } from '../../ui/kit/medallion';
import { Panel } from '../../ui/kit/panel';
import { textColor } from '../../ui/kit/theme';
import { raceSkillTable } from './race-skill-table';

const { muted, good } = textColor.vellum;

/** Popup about the ability of a race. The parameter is the id of the skill with its level. */
export class RaceSkillDlg extends BaseDialog<string> {
  override kind = 'popup' as const;
  override closesOutside = true;
  private readonly frame = make(Popup, { onClose: this.onClickCloseBtn, pageStyle: { gap: 20 } });
  private readonly content = make(Column, { align: 'center', gap: 20, style: { alignSelf: 'stretch' } });

  /**
   * Only the column is placed here; refresh() later exchanges its children and leaves the frame in
   * place.
   */
  view = () => {
    this.frame.children = this.content;
    return this.frame;
  };

  override refresh(realId = ''): void {
    const row = raceSkillTable.get(realId);
    const model = SkillManager.getSkillConfig(realId);
    // Both entries are needed, so if either is missing the popup closes before any text is
    // changed.
    if (!row || !model) {
      this.close();
      return;
    }
    this.frame.title = row.name;
    // `magics` and `magicsPars` belong together by position: the second attribute takes its value
    // from the second parameter. The names of the chips count from 1, so the first text becomes
    // `lbTxt1`.
    this.content.replaceChildren([
      <Medallion size={120} skill={skillPicture({ id: model.id, model })} />,
      <Box style={{ flexWrap: 'wrap', justifyContent: 'center', gap: 10 }}>
        {row.txt.map((text, i) => (
          <Chip name={`lbTxt${i + 1}`} text={text} />
        ))}
      </Box>,
      <Panel style={{ alignSelf: 'stretch', gap: 10 }}>
        <Label look="small" color={muted} text="Passive Effect" />
        <Label name="passiveDesc" text={row.passiveDesc} wrap />
        {row.magics.map((id, i) => (
          <Label
            look="heavy"
            color={good}
            text={getMagicAttrTxt(id, row.magicsPars[i], undefined, true, { join: ' +' })}
          />
        ))}
      </Panel>,
    ]);
  }
}
