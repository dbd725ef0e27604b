/*
 * Builds the row of terms a player sees for a room: required power, minimum level, loot mode and
 * password lock. `show` rebuilds all of them from the given room, so `showsLoot` has to be set
 * before that call, while `onPassword` is looked up only at the tap.
 */
import type { Child } from '../../engine/component';
import type { Node } from '../../engine/node';
import { Row } from '../../ui/kit/box';
import { Icon } from '../../ui/kit/icon';
import type { IconName } from '../../ui/kit/icon-names';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import type { Room } from '../rooms/room-kinds';
import { fubenTable, minLevelFor } from '../tables';
import { lootModes } from './loot-modes';
import { levelColor, requiredPowerLabel } from './power-term';

const { muted, link } = textColor.vellum;

interface RoomTermProps {
  icon: IconName;
  text: string;
  color?: string;
}

const RoomTerm = ({ icon, text, color = muted }: RoomTermProps) => (
  <Row gap={6}>
    <Icon icon={icon} size={30} />
    <Label color={color} text={text} />
  </Row>
);

/** Row with the conditions for joining a room, and its loot mode. */
export class RoomTerms extends Row {
  /** Whether the row has the loot mode. Not needed where a `ModeLine` shows it. */
  showsLoot = true;
  /** Called when a member taps the lock to see the password. */
  onPassword?: (mark: Node) => void;

  constructor(node?: Node) {
    super(node);
    this.style = { height: 40, gap: 22, justifyContent: 'center' };
  }

  /**
   * Replaces the whole content, so it can be called again for another room or after a change. A
   * map without a table row counts as level 0 and is shown as "Lv: 0", without the plus sign.
   */
  show({ mapId, zhanli, allocationType, pwd }: Room, isOwn: boolean): void {
    const row = fubenTable.get(mapId);
    const level = row ? minLevelFor(row) : 0;
    // This is false or undefined when loot is hidden or the mode isn't in the list, and no loot
    // term is made then.
    const loot = this.showsLoot && lootModes[allocationType];
    // Spread into the power term, whose `text` stands after the spread and therefore replaces the
    // label's own text.
    const power = requiredPowerLabel(!!zhanli, row?.zhanli);
    this.replaceChildren([
      <RoomTerm icon="power" {...power} text={zhanli ? `CP: ${power.text}+` : power.text} />,
      <RoomTerm icon="levelUp" text={level ? `Lv: ${level}+` : 'Lv: 0'} color={levelColor(level)} />,
      loot && <RoomTerm icon={loot.icon} text={loot.text} />,
      pwd === 1 && this.makeLock(isOwn),
    ]);
  }

  private makeLock(isOwn: boolean): Child {
    if (!isOwn) return <RoomTerm icon="lock" text="Password Required" />;
    // The margins take 24 off the height of 64, so the tap area is taller than the row but fills
    // just its 40.
    return (
      <Row name="btnPwd" style={{ height: 64, marginVertical: -12 }} onTap={({ node }) => this.onPassword?.(node)}>
        <RoomTerm icon="lock" text="Password" color={link} />
      </Row>
    );
  }
}
