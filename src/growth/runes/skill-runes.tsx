import { EventType } from '../../core/events/event-type';
import { services } from '../../core/services';
import { MyComponent } from '../../core/start/my-component';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import type { Body } from '../../net/bodies';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Column, fillParent, Row } from '../../ui/kit/box';
import { Icon, SkinPicture } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { Seal } from '../../ui/kit/seal';
import { qualities, textColor } from '../../ui/kit/theme';
import { type RuneRow, runeTable } from './rune-table';
import {
  canPayNextRuneStep,
  enabledRuneOf,
  isRuneActive,
  isRuneEnabled,
  isRuneUseful,
  type OwnRune,
  qualityOf,
  RUNES_FEATURE_ID,
  runesOf,
} from './runes';
import { RuneStone } from './stones/rune-stone';

const STONE_SIZE = 92;
const CELL_WIDTH = 134;
const { muted } = textColor.vellum;
/** Puts four cells into a line. */
const fourPerLineStyle = { flexWrap: 'wrap', rowGap: 14 } as const;

interface CellProps {
  row: Readonly<RuneRow>;
  below?: string;
  isOn: boolean;
  hasDot?: boolean;
  onTap?: () => void;
}

/** Cell with a rune of a skill. The enabled one has a tick. */
function RuneCell({ row, below, isOn, hasDot, onTap }: CellProps) {
  const stone = new RuneStone(STONE_SIZE, row);
  stone.node.position.set(STONE_SIZE / 2);
  return (
    <Column name={`rune_${row.id}`} align="center" gap={9} style={{ width: CELL_WIDTH }} onTap={onTap}>
      <Row style={{ width: STONE_SIZE, height: STONE_SIZE }}>
        {make(Row, { style: fillParent, children: stone })}
        {isOn && <Icon icon="done" size={44} style={{ position: 'absolute', right: -12, bottom: -8 }} />}
        {hasDot && <Seal count={0} />}
      </Row>
      <Label look="chip" color={qualities[qualityOf(row)].onVellum} text={row.name} fit />
      {below && <Label look="small" color={muted} text={below} />}
    </Column>
  );
}

const openRuneDialog = (name: DialogName, id?: string) => () => void LayerManager.instance?.showDlg(name, id);

const RunesHeading = () => <Label look="heavy" text="Skill Runes" />;

/**
 * Runes of a skill on the skill page: a tap activates, enables or raises them. Without any rune there is a hint how to
 * get some.
 */
export class SkillRunes extends MyComponent<number> {
  private readonly cells = make(Row, { justify: 'center', align: 'flex-start', style: fourPerLineStyle });
  private readonly hint = make(Label, { look: 'small', color: muted, align: 'center' });

  constructor(node?: Node) {
    super(node);
    this.style = { flexDirection: 'column', alignItems: 'center', gap: 12 };
    this.append([<RunesHeading />, this.cells, this.hint]);
  }

  override onLoad(): void {
    const draw = () => this.draw();
    this.on.addEvent(EventType.SKILL_CHANGE_UP, draw);
    this.on.addEvent(EventType.ITEM_CHANGE, draw);
  }

  /** Id of the skill. */
  set skillId(skillId: number) {
    this.dataSource = skillId;
  }

  protected override updateByDataSource(): void {
    this.draw();
  }

  private draw(): void {
    const skillId = this.dataSource;
    this.visible = !!skillId && services.isOpenById(RUNES_FEATURE_ID);
    if (!skillId || !this.visible) return;
    const runes = runesOf(skillId);
    const enabled = enabledRuneOf(skillId);
    this.hint.visible = !enabled;
    this.hint.text = runes.length ? 'Select a rune to enable' : 'Acquire more runes to activate';
    this.cells.replaceChildren([
      runes.map((rune) => <RuneCell {...cellOf(rune, enabled)} />),
      <Column
        name="btnMoreRunes"
        align="center"
        gap={9}
        style={{ width: CELL_WIDTH }}
        onTap={openRuneDialog(DialogName.FuwenCallDlg)}
      >
        <Row skin="cellEmpty" justify="center" style={{ width: STONE_SIZE, height: STONE_SIZE }}>
          <SkinPicture skin="plus" />
        </Row>
        <Label look="chip" color={muted} text="Get Runes" />
      </Column>,
    ]);
  }
}

function cellOf(rune: OwnRune, enabled: OwnRune | undefined): CellProps {
  const { row, lv } = rune;
  const isOn = isRuneEnabled(rune);
  if (!isRuneActive(rune))
    return {
      row,
      below: 'New',
      isOn,
      hasDot: isRuneUseful(row),
      onTap: openRuneDialog(DialogName.FuwenActivateDlg, row.id),
    };
  const hasDot = isOn ? canPayNextRuneStep(rune) : !enabled;
  return { row, below: `lv ${lv}`, isOn, hasDot, onTap: openRuneDialog(DialogName.FuwenItemInfoDlg, row.id) };
}

/** Runes of a skill, only for viewing. */
export const ShownRunes = ({ runes }: { runes: readonly Pick<Body<'KnownRune'>, 'id' | 'qiYong'>[] }) => (
  <Column align="center" gap={12}>
    <RunesHeading />
    <Row justify="center" align="flex-start" style={fourPerLineStyle}>
      {runes.map(({ id, qiYong }) => {
        const row = runeTable.get(id);
        return row && <RuneCell row={row} isOn={qiYong === 1} />;
      })}
    </Row>
  </Column>
);
