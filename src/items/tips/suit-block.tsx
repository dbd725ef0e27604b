/*
 * Shows the set of the viewed piece, beside that of the worn piece if there is a replacement. Each
 * set is worked out twice, for the gear as it is and for the gear after the swap. The column
 * compares both results bonus by bonus and marks what changes.
 */
import type { Component } from '../../engine/component';
import { Column, Row } from '../../ui/kit/box';
import { SkinPicture } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { RichText } from '../../ui/kit/rich-text';
import { qualities, textColor } from '../../ui/kit/theme';
import { type ReplacedPieces, slotFor } from '../model/compare-with-worn';
import { getItemsInfo } from '../model/owned-items';
import type { Piece } from '../model/piece';
import { type GearSet, gearSetOf } from './gear-set';
import { TipRule } from './tip-parts';

const { good, bad, disabled } = textColor.ink;
const ACTIVE_COLOR = qualities[5].onInk;

/**
 * Gear sets of both pieces: the bonuses that are active now, and those that the player gains or loses by the
 * replacement.
 */
export function suitBlock(piece: Piece, worn?: ReplacedPieces): Component | null {
  const own = gearSetOf(piece);
  const other = worn && gearSetOf(worn[0]);
  if (!own && !other) return null;
  // A replacement can take off several pieces, so all their ids are collected. The set shown for
  // the worn side is that of the first one.
  const leaving = worn?.map(({ item }) => item?.uuid) ?? [];
  const place = worn && slotFor(piece, worn);
  // The slot of the new piece is tested first, because the piece now in it is leaving too and
  // would otherwise empty it. Other leaving pieces become undefined and the rest stay.
  const after = getItemsInfo(piece.row.pType).map((item, slot) =>
    slot === place ? piece.item : leaving.includes(item?.uuid) ? undefined : item,
  );
  return (
    <Column>
      <TipRule text="Set" />
      <Row gap={16} align="flex-start" style={{ paddingHorizontal: 10 }}>
        {worn && <GearSetColumn suit={other} then={gearSetOf(worn[0], after)} />}
        <GearSetColumn suit={own} then={worn && gearSetOf(piece, after)} />
      </Row>
    </Column>
  );
}

/** Column for the set of one piece. `then`: the same set after the replacement. */
function GearSetColumn({ suit, then }: { suit?: GearSet; then?: GearSet }) {
  // The empty column still takes its share of the width, so the other set keeps its side.
  if (!suit) return <Column grow={1} />;
  return (
    <Column grow={1} gap={4}>
      <Label look="plate" color={ACTIVE_COLOR} text={`${suit.name} (${suit.worn}/${suit.need})`} wrap />
      {suit.members.map(({ name, isWorn }) => (
        <Label look="small" color={isWorn ? ACTIVE_COLOR : disabled} text={name} wrap />
      ))}
      {suit.bonuses.map(({ text, isReached }, i) => {
        // Without a state after the swap, the bonus counts as unchanged and gets no arrow.
        const willBe = then?.bonuses[i]?.isReached ?? isReached;
        // Reached now but not afterwards is red with an arrow down; newly reached is green with an
        // arrow up. A bonus that stays reached is green without an arrow.
        const color = isReached && !willBe ? bad : willBe ? good : disabled;
        return (
          <Row gap={8} align="flex-start">
            {willBe !== isReached && <SkinPicture skin={willBe ? 'up' : 'down'} tint={color} />}
            <RichText look="small" ground="ink" color={color} text={text} style={{ flexGrow: 1, flexBasis: 0 }} />
          </Row>
        );
      })}
    </Column>
  );
}
