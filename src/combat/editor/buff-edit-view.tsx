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
import { Fields, field, Halves } from './fields';
import { entryList } from './skill-edit-item';

type Flag = Exclude<keyof typeof BUFFTAG, 'EFFECT' | 'COLOR'>;

const flags: readonly (readonly [name: string, flag: Flag, text: string])[] = [
  ['move', 'MOVE', 'Disable movement'],
  ['attack', 'ATTACK', 'Disable attack'],
  ['fly', 'FLY', 'Disable teleport'],
  ['yincang', 'YINCANG', 'Hide model'],
  ['yinchang', 'YINCHANG', 'Interrupt casting'],
  ['freeze', 'FREEZE', 'Freeze action'],
  ['skill', 'SKILL', 'Disable skills'],
];

/** Where an effect hangs: at the feet, or over the head. */
const FEET = '2';
const HEAD = '0';
/** Milliseconds, for what is tried out. */
const LENGTH = 10_000;
const ENDED = 1;

/** What a buff forbids and how it looks: changed on this screen only, and tried out on the player's own character. */
export class BuffEditView extends BaseView {
  private readonly txtFilter = field('Enter text here...');
  private readonly list = entryList((id) => this.choose(id));
  private readonly txtName = field('Enter name here...');
  private readonly boxes = flags.map(([name, flag, text]) => ({
    flag,
    box: make(Checkbox, { name, text, style: { gap: 8 } }),
  }));
  private readonly txtSelf = field('Self effect');
  private readonly txtHead = field('Head effect');
  private readonly txtColor = field('Color');
  private readonly txtResult = make(Label, {
    name: 'txtResult',
    look: 'small',
    color: textColor.vellum.muted,
    text: 'Final parameters',
    fit: true,
  });
  private row?: Readonly<BuffRow>;

  override view = () => {
    this.style = { flexDirection: 'column', flexGrow: 1, flexBasis: 0 };
    const filter = [<Row>{this.txtFilter}</Row>, <Button size="small" text="Filter" onTap={() => this.refresh()} />];
    return (
      <Halves list={[filter, this.list]}>
        <Row gap={8}>{this.txtName}</Row>
        <Row style={{ flexWrap: 'wrap', rowGap: 4 }}>
          {this.boxes.map(({ box }) => (
            <Row style={{ width: '50%' }}>{box}</Row>
          ))}
        </Row>
        <Fields>{[this.txtSelf, this.txtHead, this.txtColor]}</Fields>
        {this.txtResult}
        <Row gap={8} style={{ flexWrap: 'wrap' }}>
          <Button size="small" text="Generate parameters" onTap={() => this.generate()} />
          <Button size="small" text="Save" onTap={() => this.save()} />
          <Button size="small" look="primary" text="Apply" onTap={() => this.apply()} />
          <Button size="small" text="Add" onTap={() => this.lay()} />
          <Button size="small" text="Delete" onTap={() => this.lay(ENDED)} />
          <Button size="small" text="Reset CD" onTap={() => this.lay()} />
          <Button size="small" text="Replace" onTap={() => this.replace()} />
        </Row>
      </Halves>
    );
  };

  override refresh(): void {
    const wanted = this.txtFilter.text.trim().toLowerCase();
    const rows = buffTable.all().filter(({ id, name }) => `${id} ${name}`.toLowerCase().includes(wanted));
    this.list.setData(rows.map(({ id, name }) => ({ id, name })));
    if (!this.row && rows.length) this.list.selectedId = 0;
  }

  private choose(id: string): void {
    const row = buffTable.get(id);
    if (!row) return;
    this.row = row;
    const color = Number(row.pars[BUFFTAG.COLOR]) || 0;
    const effectAt = (isOverHead: boolean) =>
      row.buffEffect.find(([, , , place]) => (place === HEAD) === isOverHead)?.[0];
    this.txtName.text = row.name;
    for (const { flag, box } of this.boxes) box.on = Number(row.pars[BUFFTAG[flag]]) > 0;
    this.txtSelf.text = effectAt(false) ?? '';
    this.txtHead.text = effectAt(true) ?? '';
    this.txtColor.text = color ? color.toString(16) : '';
    this.generate();
  }

  private get effects(): BuffEffectEntry[] {
    const at = (name: string, place: string) => (name.trim() ? [[name.trim(), '0', '9', place, '1']] : []);
    return [...at(this.txtSelf.text, FEET), ...at(this.txtHead.text, HEAD)];
  }

  /** As they stand in the table. */
  private get pars(): number[] {
    const pars = Array.from({ length: Object.keys(BUFFTAG).length }, () => 0);
    for (const { flag, box } of this.boxes) pars[BUFFTAG[flag]] = Number(box.on);
    pars[BUFFTAG.EFFECT] = Number(this.effects.length > 0);
    pars[BUFFTAG.COLOR] = Number.parseInt(this.txtColor.text, 16) || 0;
    return pars;
  }

  private generate(): void {
    this.txtResult.text = `Final parameters: ${this.pars.join()}`;
  }

  private save(): void {
    if (!this.row) return;
    this.generate();
    Object.assign(this.row, { name: this.txtName.text, pars: this.pars, buffEffect: this.effects });
    this.list.updateAll();
  }

  /** Whoever has it is to lose it as it was. */
  private apply(): void {
    this.lay(ENDED);
    this.save();
    this.lay();
  }

  /** He has this one alone. */
  private replace(): void {
    BuffManager.resetSelfBuffs();
    this.lay();
  }

  /** On the player's character, or off him. Once more, and its time begins anew. */
  private lay(type = 0): void {
    const { selfId } = GlobalData;
    const { row } = this;
    if (!row || (type === ENDED && !BuffManager.hasBuff(selfId, row.id))) return;
    const buff = { tId: row.id, type, uuid: row.id, layer: 1, letfTime: LENGTH, releaserId: selfId, skillUUID: '' };
    BuffManager.updateBuff({ id: selfId, buffs: [buff] });
  }
}
