/*
 * Lists the rune pools in a popup, with the best runes of each class and either a mark on the
 * current pool or a button to select another. `show` builds the whole page anew from the tables,
 * so it can be called again when the current pool changes. Selecting changes nothing here: it
 * opens a further dialog and hands it the class.
 */
import { GlobalData } from '../../../core/record/global-data';
import { StringUtils } from '../../../core/string-utils';
import { LanguageConst } from '../../../core/texts/language-const';
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { appear } from '../../../ui/kit/appear';
import { Column, fillParent, Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { Popup } from '../../../ui/kit/frame';
import { Icon } from '../../../ui/kit/icon';
import type { IconName } from '../../../ui/kit/icon-names';
import { Label } from '../../../ui/kit/label';
import { Veil } from '../../../ui/kit/overlays';
import { RichText } from '../../../ui/kit/rich-text';
import { textColor } from '../../../ui/kit/theme';
import { MsgManager } from '../../../ui/messages/msg-manager';
import { runeTable } from '../rune-table';
import { RuneStone } from '../stones/rune-stone';
import { type RunePoolChoiceRow, runePoolChoiceTable } from '../summon-tables';
import { runePoolsOfClass } from './summons';

/** Icons of the pools by class. The first one stands for all classes. */
export const poolIcons: readonly IconName[] = ['runes', 'warrior', 'mage', 'priest', 'rogue', 'hunter', 'paladin'];

const STONE_SIZE = 52;
const POOL_CHOICE_HINT = 'Select a single class talent pool (cannot be changed this week, resets next week)';

/** Best rune for each skill of a class. */
function BestRunes({ vocation }: { vocation: number }) {
  // Pools run from the lowest quality on, so the last one holds the best runes. A class without
  // pools gives an empty row, and ids missing from the rune table are dropped.
  const rows = (runePoolsOfClass(vocation).at(-1)?.runes ?? []).flatMap((id) => runeTable.get(id) ?? []);
  // Keeps the first row of each skill: with skills 4, 4, 7 the rows at 0 and 2 stay, so the order
  // in the pool decides which rune is shown.
  const best = rows.filter((row, i) => rows.findIndex(({ skill }) => skill === row.skill) === i);
  return (
    <Row gap={6}>
      {best.map((row) => {
        const stone = new RuneStone(STONE_SIZE, row);
        // The stone is placed by its middle, at 26 of 52, and the row around it reserves its room
        // in the layout.
        stone.node.position.set(STONE_SIZE / 2);
        return make(Row, { style: { width: STONE_SIZE, height: STONE_SIZE }, children: stone });
      })}
    </Row>
  );
}

/** Popup in which the player chooses the class whose runes he can summon this week. */
export class PoolChoice extends Column {
  onClose = () => {};
  private readonly frame = make(Popup, {
    title: 'Class Pool Selection',
    // Wrapped in a function, so that a handler the owner sets after this popup is made still gets
    // called.
    onClose: () => this.onClose(),
    pageStyle: { alignItems: 'stretch', gap: 10, paddingHorizontal: 18 },
  });

  constructor(node?: Node) {
    super(node);
    this.name = 'node_choose';
    this.style = { ...fillParent, alignItems: 'center', justifyContent: 'center' };
    this.append([<Veil style={{ top: -40 }} />, this.frame]);
  }

  onLoad(): void {
    appear(this.frame.node, 'popup');
  }

  /**
   * `chosen`: class of the current pool. At first it is the player's own class. Once he has chosen another one, he
   * can't change it before next week.
   */
  show(chosen: number): void {
    // For a player of class 2, a pool of 0 or 2 leaves the buttons active, while 4 makes them
    // refuse with a message. The row of the chosen pool has a mark instead of a button.
    const isFree = !chosen || chosen === GlobalData.playerData.vocation;
    // Class 0 shows its description, the others their best runes. `vocation` is also the index
    // into `poolIcons`, so a new class needs an icon at its place.
    const line = ({ vocation, name, desc }: RunePoolChoiceRow) => (
      <Row skin="row" gap={14} style={{ height: 86, paddingHorizontal: 16 }}>
        <Icon icon={poolIcons[vocation]!} size={52} />
        <Column gap={4} grow={1}>
          <Label name="txt_job" look="heavy" text={name} />
          {!vocation && <Label look="small" color={textColor.vellum.muted} text={desc} fit />}
        </Column>
        {vocation > 0 && <BestRunes vocation={vocation} />}
        {vocation === chosen ? (
          <Row justify="center" style={{ width: 110 }}>
            <Icon icon="done" size={48} />
          </Row>
        ) : (
          <Button
            name={`btnSelect_${vocation}`}
            size="small"
            text="Select"
            active={isFree}
            onRefuse={() => MsgManager.showText(LanguageConst.fuwenChooseTxt1)}
            style={{ width: 110, paddingHorizontal: 0 }}
            onTap={() => LayerManager.instance?.showDlg(DialogName.FuWenChooseSureDlg, vocation)}
          />
        )}
      </Row>
    );
    const name = runePoolChoiceTable.get(chosen)?.name ?? '';
    this.frame.page.replaceChildren([
      <RichText align="center" text={StringUtils.formatStr(LanguageConst.fuwenTips, name)} />,
      <Label look="caption" align="center" color={textColor.vellum.muted} text={POOL_CHOICE_HINT} wrap />,
      runePoolChoiceTable.all().map(line),
    ]);
  }
}
