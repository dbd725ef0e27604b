import { GameUtils } from '../../../core/game-utils';
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { Image } from '../../../engine/pictures/image';
import type { Body } from '../../../net/bodies';
import { Box, Column, Row } from '../../../ui/kit/box';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { medals } from '../../../ui/kit/rank-badge';
import { Scene } from '../../../ui/kit/scene';
import { textColor } from '../../../ui/kit/theme';
import { UISpineComp } from '../../../ui/model/ui-spine-comp';
import { UserModelComp } from '../../../ui/model/user-model-comp';
import { titleAddress } from '../../../world/heads/titles';
import { den } from './den';

type Hunter = Body<'ArenaRankInfo'>['arenaRankPlayer'][number];
/** How it is in its den. */
export type Mood = 'asleep' | 'dozing' | 'roar' | 'rest';

const BEAST = { model: 'monster/nian', up: 116, width: 470, height: 460 } as const;
/** The three in the snow before it: the first in the middle. */
const places = [
  { aside: 0, up: 74, scale: 1.32 },
  { aside: -222, up: 90, scale: 1.24 },
  { aside: 222, up: 90, scale: 1.24 },
] as const;
const TITLE = { width: 190, height: 50 } as const;

/** One of the best: himself, and whatever he is known for. */
class Place {
  readonly figure = new UserModelComp();
  readonly medal;
  private readonly title = make(Image, { fit: 'contain', style: TITLE });
  private readonly name = make(Label, { name: 'lbName', look: 'nameTag', color: textColor.ink.text });
  private shown = '';

  constructor(i: number, aside: number) {
    this.medal = (
      <Column align="center" style={{ position: 'absolute', left: aside, right: -aside, bottom: i ? 44 : 37 }}>
        {this.title}
        <Row gap={4}>
          <Icon icon={medals[i + 1]!} size={34} />
          {this.name}
        </Row>
      </Column>
    );
  }

  show(hunter?: Hunter): void {
    const look = hunter?.playerInfo;
    const { chenghaoId = '', name = '' } = look?.playerMsg ?? {};
    this.figure.visible = !!look;
    this.title.visible = !!chenghaoId;
    this.title.src = titleAddress(chenghaoId);
    this.name.text = look ? chenghaoId && GameUtils.getRealName(name) : 'Vacant';
    this.name.color = look ? textColor.ink.text : '#8E86B8';
    // He would begin to move anew with each answer.
    const shown = JSON.stringify(look ?? '');
    // There is no room for mounts.
    if (look?.playerMsg && shown !== this.shown)
      this.figure.showPlayer({ ...look, playerMsg: { ...look.playerMsg, mountId: '' } });
    this.shown = shown;
  }
}

/** The beast in its den, and before it those who have struck it hardest. */
export class BeastStage extends Box {
  private readonly beast = new UISpineComp();
  private readonly places = places.map(({ aside }, i) => new Place(i, aside));
  private mood?: Mood;

  constructor(node?: Node) {
    super(node);
    this.append([
      <Scene makeDrawing={den} />,
      this.beast,
      ...[1, 2, 0].map((i) => this.places[i]!.figure),
      ...this.places.map(({ medal }) => medal),
      <Row justify="center" style={{ position: 'absolute', left: 0, right: 0, bottom: 9 }}>
        <Label look="nameTag" color={textColor.ink.gold} text="Top DMG Dealer" />
      </Row>,
    ]);
  }

  showBest(hunters: readonly Hunter[]): void {
    for (const [i, place] of this.places.entries()) place.show(hunters[i]);
  }

  showMood(mood: Mood): void {
    if (mood === this.mood) return;
    this.mood = mood;
    this.beast.play(BEAST.model, mood);
  }

  override onResize(width: number, height: number): void {
    this.beast.node.position.set(width / 2, height - BEAST.up);
    this.beast.node.scale.set(Math.min((height - BEAST.up) / BEAST.height, width / BEAST.width));
    for (const [i, { aside, up, scale }] of places.entries()) {
      const { node } = this.places[i]!.figure;
      node.position.set(width / 2 + aside, height - up);
      node.scale.set(aside > 0 ? -scale : scale, scale);
    }
  }
}
