/*
 * Shows what a skill set would bring: its talent page with the talents found for it, then its
 * skills, two to a row. The set arrives as a table row plus a position, and `refresh` reads it
 * anew through `readSkillSet`, so the dialog holds no content of its own. `view` only puts an
 * empty column into the popup; `refresh` sets the title and replaces the children of that column
 * as a whole.
 */
import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Box, Column, Row } from '../../ui/kit/box';
import { Popup } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { Medallion } from '../../ui/kit/medallion';
import { Heading } from '../../ui/kit/panel';
import { textColor } from '../../ui/kit/theme';
import { combatServices } from '../services';
import { SkillManager } from '../skills/skill-manager';
import type { SkillOrderRow } from '../skills/skill-order-table';
import { SkillPreSetCell } from './skill-pre-set-cell';
import { readSkillSet } from './skill-sets';

/**
 * A set of the player is looked up among his plans by `idx`, with `orderData` giving its type and
 * a name to fall back on. A recommended set is read from `orderData` alone.
 */
export interface SkillSetReference {
  orderData: SkillOrderRow;
  idx: number;
}

/** Dialog that lists the content of a skill set: its talent page and its skills. */
export class SkillOrderTalentDlg extends BaseDialog<SkillSetReference> {
  override kind = 'popup' as const;
  override closesOutside = true;
  private readonly frame = make(Popup, {
    onClose: this.onClickCloseBtn,
    pageStyle: { alignItems: 'stretch', gap: 14 },
  });
  private readonly content = make(Column, { gap: 14 });

  view = () => {
    this.frame.children = this.content;
    return this.frame;
  };

  override refresh(which?: SkillSetReference): void {
    // Without a reference there is no set to show, so the dialog closes before anything is read.
    if (!which) {
      this.close();
      return;
    }
    const { name, slots, page, pageName, pageIcon } = readSkillSet(which.orderData, which.idx);
    const talents = combatServices.talentsOf(page);
    // A skill without a level 0 row in the table yields an empty array, which `flatMap` drops.
    // Gaps between slots close up here: skills in slots 0 and 4 stand side by side.
    const skills = slots.flatMap(({ skillId }) => SkillManager.getSkillCfgByLvId(Number(skillId), 0) ?? []);
    this.frame.title = name;
    this.content.replaceChildren([
      page > 0 && (
        <Row gap={16}>
          <Medallion size={72} ground="skillHoly" src={pageIcon} />
          <Column gap={2}>
            <Label look="heading" text={`${pageName} talents`} />
            {!talents.length && <Label look="small" color={textColor.vellum.muted} text="None learned yet" />}
          </Column>
        </Row>
      ),
      talents.length > 0 && (
        <Box style={{ flexWrap: 'wrap', gap: 14 }}>
          {talents.map(({ name: talent, picture }) => (
            <NamedTalent name={talent}>
              <Medallion size={72} ground="skillHoly" src={picture} />
            </NamedTalent>
          ))}
        </Box>
      ),
      <Heading text="Puts these skills on your bar" />,
      <Box style={{ flexWrap: 'wrap', rowGap: 14 }}>
        {skills.map(({ id, name: skill, skillPosition }) => {
          const cell = make(SkillPreSetCell, { size: 72 });
          // The cell only stores the index and doesn't draw by it, so 0 serves for every row.
          cell.init(id, 0);
          return (
            <Row gap={12} style={{ width: '50%' }}>
              {cell}
              <Column grow={1} gap={2}>
                <Label look="heavy" text={skill} fit />
                <Label
                  look="small"
                  color={textColor.vellum.muted}
                  text={SkillManager.checkSKillIsUnlock(id) ? skillPosition : 'Not learned yet'}
                />
              </Column>
            </Row>
          );
        })}
      </Box>,
    ]);
  }
}

/**
 * The fixed width keeps the talents in even columns: a long name wraps below its picture instead
 * of pushing its neighbours aside.
 */
const NamedTalent = ({ name, children }: { name: string; children: Component }) => (
  <Column align="center" gap={4} style={{ width: 128 }}>
    {children}
    <Label look="small" text={name} wrap align="center" />
  </Column>
);
