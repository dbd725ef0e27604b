import { GameUtils } from '../../../core/game-utils';
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { Image } from '../../../engine/pictures/image';
import type { Body } from '../../../net/bodies';
import { Column, Row } from '../../../ui/kit/box';
import { Icon } from '../../../ui/kit/icon';
import type { IconName } from '../../../ui/kit/icon-names';
import { Label } from '../../../ui/kit/label';
import { Scene } from '../../../ui/kit/scene';
import { textColor } from '../../../ui/kit/theme';
import { UserModelComp } from '../../../ui/model/user-model-comp';
import { armsOf } from '../arms';
import { ROOM, room } from './room';

const ARMS = 108;
/** In lower halls they are smaller, down to this part. */
const HEIGHT = 340;
const SMALLEST = 0.7;
const own = room('teal');
const others = room('ruby');

/** The strongest, the leader and the one who gives most, from the left. */
const places: readonly { aside: number; up: number; scale: number; icon: IconName; looksLeft?: boolean }[] = [
  { aside: -206, up: 74, scale: 1.16, icon: 'power' },
  { aside: 0, up: 68, scale: 1.2, icon: 'leader' },
  { aside: 206, up: 74, scale: 1.16, icon: 'guildContribution', looksLeft: true },
];

/** Where a guild is at home: its banner, and those on whom it stands. */
export class GuildHall extends Column {
  private readonly walls = make(Scene, { makeDrawing: own });
  private readonly arms = make(Image, { style: { width: ARMS, height: ARMS } });
  private readonly figures = places.map(() => new UserModelComp());
  private readonly names = places.map(() => make(Label, { look: 'nameTag', color: textColor.ink.text }));
  private readonly signs = places.map(({ aside, icon }, i) => (
    <Row justify="center" gap={4} style={{ position: 'absolute', left: aside, right: -aside, bottom: 36 }}>
      <Icon icon={icon} size={28} />
      {this.names[i]}
    </Row>
  ));

  /** What each of them wears: as long as that stays, he isn't disturbed. */
  private readonly clothes: string[] = [];

  constructor(node?: Node) {
    super(node);
    this.grow = 1;
    this.append([
      this.walls,
      <Row justify="center" style={{ position: 'absolute', left: 0, right: 0, top: ROOM.pole + 16 }}>
        {this.arms}
      </Row>,
      // The leader stands before the others.
      ...[0, 2, 1].map((i) => this.figures[i]),
      ...this.signs,
    ]);
    this.top = [];
  }

  /** Another guild's banner is red. */
  set isOther(isOther: boolean) {
    this.walls.makeDrawing = isOther ? others : own;
  }

  set guildId(id: string) {
    this.arms.src = id && armsOf(id);
  }

  /** As the roster tells them, in the order of their places. */
  set top(top: readonly Body<'ViewPlayer'>[]) {
    for (const [i, figure] of this.figures.entries()) {
      const player = top[i];
      const look = player?.playerMsg && { ...player, playerMsg: { ...player.playerMsg, mountId: '' } };
      figure.visible = this.signs[i]!.visible = !!look;
      this.names[i]!.text = look ? GameUtils.getRealName(look.playerMsg.name) : '';
      const clothes = look ? clothesOf(look) : '';
      if (look && clothes !== this.clothes[i]) figure.showPlayer(look);
      this.clothes[i] = clothes;
    }
  }

  onResize(width: number, height: number): void {
    const part = Math.max(SMALLEST, Math.min(1, height / HEIGHT));
    for (const [i, { aside, up, scale, looksLeft }] of places.entries()) {
      const { node } = this.figures[i]!;
      node.position.set(width / 2 + aside, height - up);
      node.scale.set(looksLeft ? -scale * part : scale * part, scale * part);
    }
  }
}

const clothesOf = ({ playerMsg, currEquipUse, equipList, cpEquipList }: Body<'ViewPlayer'>): string => {
  const { id = '', race = 0, vocation = 0, pifuId = '' } = playerMsg ?? {};
  const worn = [equipList, cpEquipList].map((items) => items.map(({ tempId }) => tempId));
  return JSON.stringify([id, race, vocation, pifuId, currEquipUse, worn]);
};
