import { make } from '../../engine/make';
import { move, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { motion } from '../../ui/kit/appear';
import { Box, Column, Row } from '../../ui/kit/box';
import { Head } from '../../ui/kit/head';
import { SkinPicture } from '../../ui/kit/icon';
import { color } from '../../ui/kit/theme';
import { personOf } from '../../ui/model/person-of';
import { type Achiever, Hero } from './hero';
import type { Fame } from './hof-manager';
import { lookAt } from './look-at';
import { VAULT } from './niche';
import { STONE } from './niche-art';
import { NicheRow } from './niche-row';

const HEAD = 70;
/** From one to the next, and how large they are: in front, and to both sides. */
const APART = 104;
const SIZE = { front: 1.4, near: 1.14, far: 1.06 };
const WAY = 0.2;

/** So many places to the side of the middle, by turns to the left and to the right. */
const asideOf = (place: number): number => Math.ceil(place / 2) * (place % 2 ? -1 : 1);
const sizeAt = (aside: number): number => [SIZE.front, SIZE.near][Math.abs(aside)] ?? SIZE.far;

/** The leader comes first. */
function lineUp({ playerInfo, leaderId }: Fame['info']): Achiever[] {
  const party = [...playerInfo];
  const at = party.findIndex(({ playerMsg }) => playerMsg?.id === leaderId);
  if (at > 0) [party[0], party[at]] = [party[at]!, party[0]!];
  return party;
}

/** A party in its vault: whoever is touched on the stone stands in front. */
export class HofTeamItem extends NicheRow {
  private readonly heroes: Hero[] = [];
  private readonly heads: Head[] = [];
  private readonly marks: SkinPicture[] = [];
  private readonly faces = make(Row, { gap: 9 });
  private readonly btnRole = make(Box, {
    name: 'btn_role',
    style: { position: 'absolute', left: '50%', marginLeft: -60, width: 120, top: 14, bottom: STONE },
    onTap: () => this.lookAtFront(),
  });
  private party: Achiever[] = [];
  private front = 0;

  constructor(node?: Node) {
    super(node);
    this.style = { height: VAULT };
    this.niche.stone.children = (
      <Row gap={12}>
        <Column grow={1}>
          {[this.txtDeed, this.txtName, this.txtTime, this.btnClaim].map((part) => (
            <Row>{part}</Row>
          ))}
        </Column>
        {this.faces}
      </Row>
    );
    this.niche.over = [this.btnRole, this.prize];
  }

  view = () => this.niche;

  protected override showHeroes(fame: Fame, isNew: boolean): void {
    this.btnRole.visible = fame.info.playerInfo.length > 0;
    const isSame = this.party.length > 0 && fame.info.playerInfo.every((one) => this.party.includes(one));
    this.party = lineUp(fame.info);
    while (this.heads.length < this.party.length) this.addPlace(this.heads.length);
    for (const [i, head] of this.heads.entries()) {
      const { playerMsg } = this.party[i] ?? {};
      head.node.parentNode!.visible = !!playerMsg;
      if (playerMsg) head.show(personOf(playerMsg));
    }
    if (!isSame) this.front = 0;
    this.arrange();
    if (isNew) for (const hero of this.heroes) hero.stepUp();
  }

  private lookAtFront(): void {
    const fame = this.dataSource!;
    lookAt(fame, fame.info.playerInfo.indexOf(this.party[this.front]!));
  }

  private addPlace(index: number): void {
    const head = make(Head, { size: HEAD });
    const mark = make(SkinPicture, {
      skin: 'lozenge',
      tint: color.gold5,
      style: { position: 'absolute', left: HEAD / 2 - 6, bottom: -15 },
    });
    const hero = new Hero();
    this.heads.push(head);
    this.marks.push(mark);
    this.heroes.push(hero);
    this.niche.place.node.addChild(hero.node);
    this.faces.children = make(Box, {
      name: `head${index + 1}`,
      onTap: () => this.bringForward(index),
      children: [head, mark],
    });
  }

  private bringForward(index: number): void {
    if (index === this.front) return;
    this.front = index;
    this.arrange(motion.isReduced ? 0 : WAY);
  }

  /** Whoever stands in front covers the others, who look at him. */
  private arrange(seconds = 0): void {
    this.nameHero(this.party[this.front]);
    const order = [...this.heroes.keys()].toSorted((a, b) => Number(b === this.front) - Number(a === this.front));
    for (const [place, index] of order.entries()) {
      const { node } = this.heroes[index]!;
      const aside = asideOf(place);
      const size = sizeAt(aside);
      const [x, y] = [node.x, node.scale.y];
      this.heroes[index]!.show(this.party[index], size);
      this.marks[index]!.visible = !place;
      stopMotions(node);
      // He may have been stepping up just now.
      node.alpha = 1;
      node.scale.set(aside > 0 ? -size : size, size);
      node.position.set(aside * APART, place ? -8 : 0);
      node.siblingIndex = this.heroes.length - place;
      if (!seconds) continue;
      const goal = { x: node.x, scale: { x: node.scale.x, y: size } };
      node.x = x;
      node.scale.set(Math.sign(goal.scale.x) * y, y);
      move(node, this).to(seconds, goal, 'cubicOut').start();
    }
  }
}
