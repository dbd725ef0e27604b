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
/** From the floor's lower edge to their names, and how much higher all stand where these have a second line. */
const NAMES = 66;
const LIFT = 24;
const own = room('teal');
const others = room('ruby');

interface Place {
  aside: number;
  up: number;
  scale: number;
  icon: IconName;
  /** For what he stands there: at home all know it. */
  text: string;
  looksLeft?: boolean;
}

/** The strongest, the leader and the one who gives most, from the left. */
const places: readonly Place[] = [
  { aside: -206, up: 74, scale: 1.16, icon: 'power', text: 'Top Power' },
  { aside: 0, up: 68, scale: 1.2, icon: 'leader', text: 'Leader' },
  { aside: 206, up: 74, scale: 1.16, icon: 'guildContribution', text: 'Top Contribution', looksLeft: true },
];

/** Where a guild is at home: its banner, and those on whom it stands. */
export class GuildHall extends Column {
  private readonly walls = make(Scene, { makeDrawing: own });
  private readonly arms = make(Image, { style: { width: ARMS, height: ARMS } });
  private readonly figures = places.map(() => new UserModelComp());
  private readonly names = places.map(() => make(Label, { look: 'nameTag', color: textColor.ink.text }));
  private readonly titles = places.map(({ text }) =>
    make(Label, { look: 'bar', color: textColor.ink.gold, text, visible: false }),
  );
  private lift = 0;
  private readonly signs = places.map(({ aside, icon }, i) => (
    <Column align="center" style={{ position: 'absolute', left: aside, right: -aside, top: '100%', marginTop: -NAMES }}>
      <Row gap={4}>
        <Icon icon={icon} size={28} />
        {this.names[i]}
      </Row>
      {this.titles[i]}
    </Column>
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
    this.lift = isOther ? LIFT : 0;
    for (const title of this.titles) title.visible = isOther;
    for (const sign of this.signs) sign.style = { marginTop: -NAMES - this.lift };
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
      node.position.set(width / 2 + aside, height - up - this.lift);
      node.scale.set(looksLeft ? -scale * part : scale * part, scale * part);
    }
  }
}

const clothesOf = ({ playerMsg, currEquipUse, equipList, cpEquipList }: Body<'ViewPlayer'>): string => {
  const { id = '', race = 0, vocation = 0, pifuId = '' } = playerMsg ?? {};
  const worn = [equipList, cpEquipList].map((items) => items.map(({ tempId }) => tempId));
  return JSON.stringify([id, race, vocation, pifuId, currEquipUse, worn]);
};
