/*
 * Selects gear from the bag by the player's switches and hands it to the confirmation popup.
 * `loadSwitches` reads the stored switches and builds the toggles; `draw` turns the switches into
 * a filter, selects the pieces, and updates the count, list and button. A toggle calls `draw`
 * again, as the dialog does when the bag changes. The switches are stored when the button is
 * tapped, not on each change.
 */
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { SetManager } from '../../core/set-manager';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Foot } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { EmptyState } from '../../ui/kit/panel';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { TipsBtnType } from '../../ui/tips/tips-const';
import { List } from '../../ui/widgets/list';
import { ItemCell } from '../widgets/item-cell';
import { ANY_LEVEL, type BagPiece, type DissolveFilter, QUALITIES } from './filter';
import { bestFirst, selectPieces } from './selection';
import {
  filterOf,
  KEEP_SWITCHES_MARGIN,
  keepSwitchLines,
  qualityToggles,
  readSwitches,
  writeSwitches,
} from './switches';

/**
 * Merges the event's arguments into the shared interface, so that `emit` is type-checked.
 */
declare module '../../core/events/event-center' {
  interface EventArgs {
    /** Uuids of the pieces that are selected for dissolving. */
    DECOMPOSE_SELECT: [uuids: readonly string[]];
  }
}

/**
 * This page has no level buttons, so no quality is restricted by level.
 */
const ALL_LEVELS = QUALITIES.map(() => ANY_LEVEL);
const CELL_OPTIONS = { btnsType: TipsBtnType.Bag, isShowLv: true, isShowHuanHua: true } as const;

/** Page of the dissolve dialog that shows which pieces in the bag are selected, and dissolves them on a tap. */
export class ManualPage extends Column {
  private switches: boolean[] = [];
  /**
   * Result of the last `draw`. `dissolvePieces` passes on exactly these and doesn't select again.
   */
  private pieces: readonly BagPiece[] = [];
  private readonly top = make(Column, { gap: 14 });
  private readonly txtCount = make(Label, { look: 'heading' });
  private readonly list = new List<ItemCell, BagPiece>({
    name: 'list',
    columns: 6,
    cell: ItemCell,
    renderCallback: (cell, _index, piece) => cell.init(piece?.item, CELL_OPTIONS),
  });
  /**
   * Takes the place of the list when nothing is selected; `draw` shows one of the two.
   */
  private readonly empty = make(Column, { grow: 1 });
  /** Why no piece is selected; shown when the disabled button is tapped. */
  private reason = '';
  private readonly btnDecompose = make(Button, {
    name: 'btnDecompose',
    look: 'primary',
    grow: 1,
    onTap: () => this.dissolvePieces(),
    // The switches are stored here too, so a choice that selects nothing is also remembered.
    onRefuse: () => {
      this.saveSwitches();
      MsgManager.showText(this.reason);
    },
  });

  constructor(node?: Node) {
    super(node);
    this.grow = 1;
    this.gap = 14;
    this.append([
      this.top,
      <Row justify="space-between" style={{ minHeight: 48 }}>
        {this.txtCount}
        <Label look="caption" color={textColor.vellum.muted} text="Locked, forged and abyss gear is kept" />
      </Row>,
      this.list,
      this.empty,
      <Foot>{this.btnDecompose}</Foot>,
    ]);
  }

  loadSwitches(): void {
    this.switches = readSwitches(SetManager.getConfigVal('manualDecomposeSet') ?? '');
    const onSwitch = (index: number, isOn: boolean) => {
      // Looks up the field at each tap, so the change reaches the array that `draw` and
      // `saveSwitches` read. The toggles themselves aren't rebuilt.
      this.switches[index] = isOn;
      this.draw();
    };
    // Splits the four qualities into two rows of two.
    const [first, second, ...others] = qualityToggles({ switches: this.switches, onSwitch });
    this.top.replaceChildren([
      <Column gap={12}>
        <Row gap={12}>{[first, second]}</Row>
        <Row gap={12}>{others}</Row>
      </Column>,
      <Column style={KEEP_SWITCHES_MARGIN}>{keepSwitchLines({ switches: this.switches, onSwitch })}</Column>,
    ]);
    this.draw();
  }

  /** Selects the pieces again, from the current bag. */
  draw(): void {
    const filter = filterOf(this.switches, ALL_LEVELS);
    this.pieces = selectPieces(filter);
    const { length } = this.pieces;
    // Zero is falsy, so an empty selection reads "No pieces selected".
    this.txtCount.text = length === 1 ? '1 piece selected' : `${length || 'No'} pieces selected`;
    this.list.visible = length > 0;
    this.empty.visible = !length;
    // Sorted for display; the uuids go out in the order of `selectPieces`.
    this.list.setData(bestFirst(this.pieces));
    // Has to run whenever the button gets disabled, because `onRefuse` shows the reason that is
    // set there.
    if (!length) this.explainEmptyList(filter);
    this.btnDecompose.text = length ? `Dissolve ${length}` : 'Dissolve';
    this.btnDecompose.active = length > 0;
    // Sent for an empty selection too, so listeners also learn that nothing is selected any more.
    EventCenter.instance.emit(EventType.DECOMPOSE_SELECT, pieceUuids(this.pieces));
  }

  /** Says why no piece is selected: the "keep" switches exclude all, or none has the quality. */
  private explainEmptyList({ levels }: DissolveFilter): void {
    // Repeats the selection with the same levels but no "keep" switch. If two unbound pieces are
    // held back by their switch, the first selection finds 0 and this one 2, so the text reads
    // "Kept by the switches above: 2 pieces".
    const { length } = selectPieces({ levels, keepsBetter: false, keepsUnbound: false, keepsLooks: false });
    this.reason = length
      ? `Kept by the switches above: ${length === 1 ? '1 piece' : `${length} pieces`}`
      : 'No gear in your bag matches the filters';
    this.empty.replaceChildren(<EmptyState icon="bag" text={this.reason} />);
  }

  private dissolvePieces(): void {
    this.saveSwitches();
    const rows = this.pieces.map(({ row }) => row);
    // Uuids and rows stand in the same order, as both are mapped from `pieces`.
    LayerManager.instance?.showDlg(DialogName.DecomposeGoodsPreDlg, [pieceUuids(this.pieces), rows]);
  }

  private saveSwitches(): void {
    SetManager.setConfig('manualDecomposeSet', writeSwitches(this.switches));
  }
}

/**
 * Can stand below the class because it is first used when a method runs, after the module has
 * loaded.
 */
const pieceUuids = (pieces: readonly BagPiece[]): string[] => pieces.map(({ item }) => item.uuid);
