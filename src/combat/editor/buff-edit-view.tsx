/*
 * Lets a developer pick a buff row, change its flags and effects in form fields and try the result
 * on the player's character. Selecting an entry copies the row into the fields; the `pars` and
 * `effects` getters compute the opposite way, from the fields to table values. Nothing reaches the
 * row until `save` writes it. The buttons that add or remove a buff name it by its id, so they
 * work with the saved row and not with edits still in the fields. All these steps share `row`, the
 * current selection.
 */
import { BUFFTAG } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import { make } from '../../engine/make';
import { BaseView } from '../../ui/dialogs/base-view';
import { Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Checkbox } from '../../ui/kit/form';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { type BuffEffectEntry, type BuffRow, buffTable } from '../../world/things/tables';
import { BuffManager } from '../buffs/buff-manager';
import { createField, EditorLayout, FieldRow } from './fields';
import { createEntryList } from './skill-edit-item';

/**
 * EFFECT and COLOR have no checkbox: their values are derived from the text fields in `pars`.
 */
type BuffFlag = Exclude<keyof typeof BUFFTAG, 'EFFECT' | 'COLOR'>;

/**
 * The order sets only the layout, because values are stored by `BUFFTAG[flag]`. The first element
 * becomes the name of the checkbox's node.
 */
const buffFlags: readonly (readonly [name: string, flag: BuffFlag, text: string])[] = [
  ['move', 'MOVE', 'Disable movement'],
  ['attack', 'ATTACK', 'Disable attack'],
  ['fly', 'FLY', 'Disable teleport'],
  ['yincang', 'YINCANG', 'Hide model'],
  ['yinchang', 'YINCHANG', 'Interrupt casting'],
  ['freeze', 'FREEZE', 'Freeze action'],
  ['skill', 'SKILL', 'Disable skills'],
];

/** Positions of an effect on an entity, as in the buff table. */
const POSITION_FEET = '2';
/**
 * `selectBuff` compares with this value only, so an effect at any other position appears in the
 * field for the character himself.
 */
const POSITION_HEAD = '0';
/** Milliseconds that a buff lasts when it is tried out. */
const TEST_DURATION_MS = 10_000;
/**
 * Value of `type` in a buff update that removes the buff. Adding uses 0, the default of
 * `applyBuff`.
 */
const BUFF_TYPE_ENDED = 1;

/**
 * Page of the skill editor for the flags and effects of buffs. Changes apply to this client only, and are tried out on
 * the player's character.
 */
export class BuffEditView extends BaseView {
  private readonly txtFilter = createField('Enter text here...');
  private readonly list = createEntryList((id) => this.selectBuff(id));
  private readonly txtName = createField('Enter name here...');
  private readonly boxes = buffFlags.map(([name, flag, text]) => ({
    flag,
    box: make(Checkbox, { name, text, style: { gap: 8 } }),
  }));
  private readonly txtSelf = createField('Self effect');
  private readonly txtHead = createField('Head effect');
  private readonly txtColor = createField('Color');
  private readonly txtResult = make(Label, {
    name: 'txtResult',
    look: 'small',
    color: textColor.vellum.muted,
    text: 'Final parameters',
    fit: true,
  });
  /**
   * The object in the buff table itself, not a copy, so saving changes what later lookups return.
   * Undefined until a first entry is selected.
   */
  private row?: Readonly<BuffRow>;

  override view = () => {
    this.style = { flexDirection: 'column', flexGrow: 1, flexBasis: 0 };
    const filter = [<Row>{this.txtFilter}</Row>, <Button size="small" text="Filter" onTap={() => this.refresh()} />];
    return (
      <EditorLayout list={[filter, this.list]}>
        <Row gap={8}>{this.txtName}</Row>
        <Row style={{ flexWrap: 'wrap', rowGap: 4 }}>
          {this.boxes.map(({ box }, i) => (
            <Row style={{ width: i % 2 ? '45%' : '55%' }}>{box}</Row>
          ))}
        </Row>
        <FieldRow>{[this.txtSelf, this.txtHead, this.txtColor]}</FieldRow>
        {this.txtResult}
        <Row gap={8} style={{ flexWrap: 'wrap' }}>
          <Button size="small" text="Generate parameters" onTap={() => this.showParameters()} />
          <Button size="small" text="Save" onTap={() => this.save()} />
          <Button size="small" look="primary" text="Apply" onTap={() => this.saveAndApplyBuff()} />
          <Button size="small" text="Add" onTap={() => this.applyBuff()} />
          <Button size="small" text="Delete" onTap={() => this.applyBuff(BUFF_TYPE_ENDED)} />
          <Button size="small" text="Reset CD" onTap={() => this.applyBuff()} />
          <Button size="small" text="Replace" onTap={() => this.replaceAllBuffs()} />
        </Row>
      </EditorLayout>
    );
  };

  /**
   * Lists the rows whose id or name contains the filter text, ignoring case; an empty filter
   * matches all. The first entry is selected only while nothing has been chosen, so filtering
   * doesn't overwrite edits in progress.
   */
  override refresh(): void {
    const wanted = this.txtFilter.text.trim().toLowerCase();
    const rows = buffTable.all().filter(({ id, name }) => `${id} ${name}`.toLowerCase().includes(wanted));
    this.list.setData(rows.map(({ id, name }) => ({ id, name })));
    if (!this.row && rows.length) this.list.selectedId = 0;
  }

  private selectBuff(id: string): void {
    const row = buffTable.get(id);
    if (!row) return;
    this.row = row;
    // A missing or non-numeric color counts as 0, which is shown as an empty field. 255 appears as
    // "ff".
    const color = Number(row.pars[BUFFTAG.COLOR]) || 0;
    const effectAt = (isOverHead: boolean) =>
      row.buffEffect.find(([, , , place]) => (place === POSITION_HEAD) === isOverHead)?.[0];
    this.txtName.text = row.name;
    for (const { flag, box } of this.boxes) box.on = Number(row.pars[BUFFTAG[flag]]) > 0;
    this.txtSelf.text = effectAt(false) ?? '';
    this.txtHead.text = effectAt(true) ?? '';
    this.txtColor.text = color ? color.toString(16) : '';
    this.showParameters();
  }

  /**
   * Builds at most two entries, the one at the feet first; a blank field gives none. "glow" as the
   * head effect becomes ['glow', '0', '9', '0', '1'], with the position as its fourth value.
   */
  private get effects(): BuffEffectEntry[] {
    const at = (name: string, place: string) => (name.trim() ? [[name.trim(), '0', '9', place, '1']] : []);
    return [...at(this.txtSelf.text, POSITION_FEET), ...at(this.txtHead.text, POSITION_HEAD)];
  }

  /** Flags in the format of the buff table. */
  private get pars(): number[] {
    const pars = Array.from({ length: Object.keys(BUFFTAG).length }, () => 0);
    for (const { flag, box } of this.boxes) pars[BUFFTAG[flag]] = Number(box.on);
    // Follows from the effect fields, so this flag can't disagree with the list that is saved
    // beside it.
    pars[BUFFTAG.EFFECT] = Number(this.effects.length > 0);
    // Reads the text as hexadecimal: "ff" gives 255. Empty or unreadable text gives NaN, which
    // becomes 0.
    pars[BUFFTAG.COLOR] = Number.parseInt(this.txtColor.text, 16) || 0;
    return pars;
  }

  private showParameters(): void {
    this.txtResult.text = `Final parameters: ${this.pars.join()}`;
  }

  private save(): void {
    if (!this.row) return;
    this.showParameters();
    // `Readonly` binds only the compiler, so the shared row can be changed here. The getters
    // return new arrays on each call.
    Object.assign(this.row, { name: this.txtName.text, pars: this.pars, buffEffect: this.effects });
    this.list.updateAll();
  }

  /** Saves the changes and puts the buff on the character again. The old version is removed first, with its effects. */
  private saveAndApplyBuff(): void {
    // Does nothing if the character doesn't have the buff, so applying also works the first time.
    this.applyBuff(BUFF_TYPE_ENDED);
    this.save();
    this.applyBuff();
  }

  /** Removes all buffs of the character before adding this one. */
  private replaceAllBuffs(): void {
    BuffManager.resetSelfBuffs();
    this.applyBuff();
  }

  /** Adds the buff to the player's character or removes it. Adding it again restarts its time. */
  private applyBuff(type = 0): void {
    // The row's id also serves as `uuid`, so each row stands for one buff on the character, and a
    // later removal finds the one added before.
    const { selfId } = GlobalData;
    const { row } = this;
    if (!row || (type === BUFF_TYPE_ENDED && !BuffManager.hasBuff(selfId, row.id))) return;
    const buff = {
      tId: row.id,
      type,
      uuid: row.id,
      layer: 1,
      letfTime: TEST_DURATION_MS,
      releaserId: selfId,
      skillUUID: '',
    };
    BuffManager.updateBuff({ id: selfId, buffs: [buff] });
  }
}
