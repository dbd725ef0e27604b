/*
 * Lets a developer change the animation and effects of a skill, preview it, make it the base
 * attack and swap the character's weapons. Selecting an entry fills the fields from the skill's
 * level 1 row; confirming writes them to the rows of all levels and then plays the preview. The
 * skill buttons go through `onClick` and need a selected row. The weapon part is independent of
 * it: it reads and writes an attribute of the player's entity, which is also the source of the two
 * pictures.
 */
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import type { Weapons } from '../../core/record/net-data';
import { make } from '../../engine/make';
import { Image } from '../../engine/pictures/image';
import { BaseView } from '../../ui/dialogs/base-view';
import { Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import type { Input } from '../../ui/kit/form';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { gearTable } from '../../world/things/tables';
import { SkillControl } from '../casting/skill-control';
import { ownPlayer } from '../own';
import { SkillManager } from '../skills/skill-manager';
import { type SkillDataRow, type SkillEffectEntry, skillTable } from '../skills/skill-table';
import { createField, EditorLayout, FieldRow } from './fields';
import { previewSkill } from './preview-skill';
import { createEntryList } from './skill-edit-item';

/** Default delay, draw order, position and loop flag of an effect that is new in a list. */
const DEFAULT_EFFECT_VALUES = ['0', '9', '1', '0'];

/**
 * The numbered placeholder, such as "Hit effect 2", is also the name of the field's node.
 */
const createThreeFields = (name: string): Input[] => [1, 2, 3].map((number) => createField(`${name} ${number}`));

/** Returns the effects of a list with the ids from the text fields. Effects without a field stay as they are. */
const updateEffects = (list: readonly SkillEffectEntry[], fields: readonly Input[]): SkillEffectEntry[] => [
  ...fields.flatMap(({ text }, i) =>
    text.trim() ? [[text.trim(), ...(list[i]?.slice(1) ?? DEFAULT_EFFECT_VALUES)]] : [],
  ),
  ...list.slice(fields.length),
];

/**
 * Page of the skill editor for the effects of skills and the character's weapons. Changes apply to this client only,
 * until the page is reloaded.
 */
export class SkillEditView extends BaseView {
  /**
   * The list works with string ids, the skill table with numbers.
   */
  private readonly list = createEntryList((id) => this.selectSkill(Number(id)));
  private readonly txtName = make(Label, { name: 'txtName', look: 'heading', fit: true });
  private readonly txtAction = createField('Attack animation');
  private readonly txtSelfEffects = createThreeFields('Self effect');
  private readonly txtHitEffects = createThreeFields('Hit effect');
  private readonly txtWeapons = [createField('Weapon ID'), createField('Weapon ID')] as const;
  private readonly wq0 = make(Image, { style: { width: 52, height: 52 } });
  private readonly wq1 = make(Image, { style: { width: 52, height: 52 } });
  /**
   * Level 1 row of the selected skill, undefined until a selection succeeds.
   */
  private row?: Readonly<SkillDataRow>;

  override view = () => {
    this.style = { flexDirection: 'column', flexGrow: 1, flexBasis: 0 };
    const [main, off] = this.txtWeapons;
    return (
      <EditorLayout list={this.list}>
        <Row gap={12} justify="space-between">
          {this.txtName}
          <Label look="small" color={textColor.vellum.muted} text="Only on your screen" />
        </Row>
        <FieldRow title="Attack animation">{this.txtAction}</FieldRow>
        <FieldRow>{this.txtSelfEffects}</FieldRow>
        <FieldRow>{this.txtHitEffects}</FieldRow>
        <Row gap={8}>
          <Button size="small" text="Reset CD" onTap={() => this.onClick(1)} />
          <Button size="small" look="primary" text="Confirm" onTap={() => this.onClick(2)} />
        </Row>
        <Button size="small" text="Replace basic attack" onTap={() => this.onClick(3)} />
        <FieldRow title="Main hand:">{[this.wq0, main]}</FieldRow>
        <FieldRow title="Off-hand:">{[this.wq1, off]}</FieldRow>
        <Button size="small" text="Replace" name="btnWeapons" onTap={() => this.onReplaceWeapon()} />
      </EditorLayout>
    );
  };

  /**
   * Fills the list and reloads the weapon fields from the entity, which discards ids typed there
   * but not yet applied. A skill that is already selected stays so.
   */
  override refresh(): void {
    const own = Object.keys(GlobalData.playerData.skillInfo);
    // One row for each skill, since its levels share an id. `filter` also returns a new array, so
    // the sorting below leaves the table's order alone.
    const rows = skillTable.all().filter(({ lv }) => lv === 1);
    // 0 for learned skills and 1 for others, so learned ones come first: a learned 20001 stands
    // before an unlearned 10001. Within a group the id decides.
    const rank = ({ id }: Readonly<SkillDataRow>) => Number(!own.includes(`${id}`));
    const entries = rows
      .sort((a, b) => rank(a) - rank(b) || a.id - b.id)
      .map(({ id, name }) => ({ id: `${id}`, name }));
    this.list.setData(entries);
    if (!this.row && entries.length) this.list.selectedId = 0;
    const { zhu = '', fu = '' } = this.weapons;
    this.txtWeapons[0].text = zhu;
    this.txtWeapons[1].text = fu;
    this.showWeapons();
  }

  /** 1 resets the cooldown, 2 applies the changes, 3 makes the skill the character's base attack. */
  private onClick(what: 1 | 2 | 3): void {
    if (!this.row) return;
    const { id } = this.row;
    if (what === 1) EventCenter.instance.emit(EventType.SKILL_RESETCD, id);
    else if (what === 2) this.applyChanges(id);
    else if (SkillManager.getSkill(id)) {
      // Set before the event is emitted, so that listeners already read the new base attack.
      SkillControl.BaseAtkId = id;
      EventCenter.instance.emit(EventType.SKILL_CHANGE_UP);
    } else MsgManager.showText('The character has not learned this skill.');
  }

  /**
   * An unknown id leaves the previous selection and its fields in place.
   */
  private selectSkill(id: number): void {
    const row = SkillManager.getSkillCfgByLvId(id, 1);
    if (!row) return;
    this.row = row;
    this.txtName.text = row.name;
    // The names are joined with commas, and `applyChanges` splits them again: ['bow', 'bow2']
    // appears as "bow,bow2".
    this.txtAction.text = row.action?.join() ?? '';
    for (const [i, input] of this.txtSelfEffects.entries()) input.text = row.selfEffect?.[i]?.[0] ?? '';
    for (const [i, input] of this.txtHitEffects.entries()) input.text = row.hitEffect?.[i]?.[0] ?? '';
  }

  /** Changes the skill at all its levels. */
  private applyChanges(id: number): void {
    // Splitting an empty text gives one empty string; the filter turns that into an empty list.
    const action = this.txtAction.text.split(',').filter(Boolean);
    // Each level gets the same ids from the fields, but keeps the delay, draw order and other
    // values of its own effects.
    for (const row of skillTable.all().filter((one) => one.id === id)) {
      Object.assign(row, {
        action,
        selfEffect: updateEffects(row.selfEffect ?? [], this.txtSelfEffects),
        hitEffect: updateEffects(row.hitEffect ?? [], this.txtHitEffects),
      });
    }
    // Runs after the rows have been changed, so the preview shows the new values. `onClick` has
    // already made sure that a row is selected.
    previewSkill(this.row!);
  }

  /**
   * Empty without a player or a weapon value, so callers fall back to '' for both hands.
   */
  private get weapons(): Partial<Weapons> {
    return (ownPlayer()?.getData().getValue(NET_ATT.net_weapon) as Weapons | undefined) ?? {};
  }

  private onReplaceWeapon(): void {
    // Both hands are replaced together; an empty field leaves that hand without a weapon id.
    const [zhu, fu] = this.txtWeapons.map(({ text }) => text.trim());
    ownPlayer()?.setAttValue(NET_ATT.net_weapon, { zhu: zhu!, fu: fu! });
    // Reads the attribute back, so the pictures show what the entity holds and not what was typed.
    this.showWeapons();
  }

  private showWeapons(): void {
    const { zhu = '', fu = '' } = this.weapons;
    for (const [image, id] of [
      [this.wq0, zhu],
      [this.wq1, fu],
    ] as const) {
      // An empty or unknown id has no model. The picture is then cleared, or else that of the
      // previous weapon would remain.
      const { modelId = '' } = (gearTable.get(id) ?? {}) as { modelId?: string };
      if (modelId) this.loadRemoteImg(`images/weapon/${modelId}.png`, image);
      else image.src = '';
    }
  }
}
