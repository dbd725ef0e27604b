/*
 * Shows who gives the orders of a tab, what he says, and up to three items he pays most for. The
 * parts are built once in the constructor; `show` only refills them, so it has to be called again
 * whenever the tab or the goods change.
 */
import { LanguageConst } from '../../core/texts/language-const';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { makeNpcPortrait, npcPortraitUrl } from '../../hud/quests/npc-portrait';
import { Column, Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { ItemCell } from '../widgets/item-cell';
import { factions } from './factions';
import type { OrderRow } from './order-tables';

/** Merchant who gives the orders, with the items for which he pays most today. */
export class Merchant extends Row {
  private readonly person = makeNpcPortrait(96);
  private readonly bossSay = make(Label, { name: 'bossSay', look: 'small', color: textColor.ink.muted, wrap: true });
  private readonly betterEquipNode = [0, 1, 2].map((place) => make(ItemCell, { name: `dear${place}`, size: 72 }));
  private readonly bestGoods = (
    <Column gap={6} align="center">
      <Label look="small" color={textColor.ink.muted} text="Pay most today" />
      <Row gap={8}>{this.betterEquipNode}</Row>
    </Column>
  );

  constructor(node?: Node) {
    super(node);
    this.skin = 'tooltip';
    this.style = { gap: 18, padding: 20, marginHorizontal: 4 };
    this.append([this.person, <Column grow={1}>{this.bossSay}</Column>, this.bestGoods]);
  }

  /**
   * `tab` counts from 0 and must be an index of `factions`. Without goods the whole block is
   * hidden, heading included.
   */
  show(tab: number, goods: readonly Readonly<OrderRow>[]): void {
    this.person.src = npcPortraitUrl({ npcHead: factions[tab]!.portrait });
    this.bestGoods.visible = goods.length > 0;
    this.bossSay.text = LanguageConst.huozhanSay[tab] ?? '';
    // Walks the cells and not the goods: with two goods the third cell is hidden, and a fourth
    // good would not be shown.
    for (const [place, cell] of this.betterEquipNode.entries()) {
      const row = goods[place];
      cell.visible = !!row;
      if (row) cell.init({ tempId: row.icon }, { isShowLv: true });
    }
  }
}
