import { ConfigManager } from '../../../core/tables/config-manager';
import type { Component } from '../../../engine/component';
import { make } from '../../../engine/make';
import { Box, Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { Icon, SkinPicture } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { Seal } from '../../../ui/kit/seal';
import { color } from '../../../ui/kit/theme';
import { Stamp } from '../../../ui/offers/stamp';
import { GiftCells } from '../../../ui/rewards/gift-cells';
import '../../../ui/rewards/skins';
import type { ChainRow } from '../tables';

export const GAP = 26;
export const HEIGHT = 112;
const WORDS = 150;
export const LOCK = 40;
const USED = 0.5;
/** How much darker each is than the one above it. */
const DUSK = ['#FFFFFF', '#E2DAEC', '#CCC2DE', '#B8ADD0', '#A699C2', '#9588B6'];

interface TrayProps {
  row: Readonly<ChainRow>;
  /** How far below the first one it hangs. */
  depth: number;
  /** Which one it is beside the one that can be had: −1 has been taken. */
  turn: number;
  onTake: (button: Component) => void;
}

/** A bundle on the ropes. Only the one that can be had has a button. */
export const Tray = ({ row: { id, awards, currPrice }, depth, turn, onTake }: TrayProps) => {
  const price = currPrice ? ConfigManager.replaceHaiWaiPrice(currPrice) : 'Free';
  const cells = make(GiftCells, { size: 76, items: awards });
  if (turn < 0) cells.node.alpha = USED;
  const tray = (
    <Row
      name={`bundle${id}`}
      skin={turn ? 'card' : 'cardBest'}
      style={{ height: HEIGHT, marginHorizontal: 30, paddingHorizontal: 20, paddingBottom: 4 }}
    >
      {cells}
      <Box grow={1} />
      {turn < 0 && <Stamp text="Claimed" />}
      {!turn && (
        <Button name="getGiftBtn" text={price} look="primary" size="small" style={{ width: WORDS }} onTap={onTake}>
          {!currPrice && <Seal count={0} />}
        </Button>
      )}
      {turn > 0 && (
        <Row gap={8} justify="center" style={{ width: WORDS }}>
          <Icon icon="lock" size={LOCK} />
          <Label look="heading" color={color.ink7} text={price} fit />
        </Row>
      )}
    </Row>
  );
  tray.node.tint = DUSK[Math.min(depth, DUSK.length - 1)]!;
  return (
    <Box style={{ flexDirection: 'column' }}>
      {tray}
      {depth > 0 && (
        <Row justify="center" style={{ position: 'absolute', left: 0, right: 0, top: 2 - GAP, height: GAP - 4 }}>
          <SkinPicture skin="up" tint={color.gold3} />
        </Row>
      )}
    </Box>
  );
};
