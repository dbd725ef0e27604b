import { GameUtils } from '../../../core/game-utils';
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { Image } from '../../../engine/pictures/image';
import type { Body } from '../../../net/bodies';
import { Box, Column, Row } from '../../../ui/kit/box';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { medalIcons } from '../../../ui/kit/rank-badge';
import { Scene } from '../../../ui/kit/scene';
import { textColor } from '../../../ui/kit/theme';
import { UISpineComp } from '../../../ui/model/ui-spine-comp';
import { UserModelComp } from '../../../ui/model/user-model-comp';
import { titleUrl } from '../../../world/heads/titles';
import { den } from './den';

type Hunter = Body<'ArenaRankInfo'>['arenaRankPlayer'][number];
/** Animation of the beast in its den. */
export type BeastMood = 'asleep' | 'dozing' | 'roar' | 'rest';

const BEAST_LAYOUT = { model: 'monster/nian', up: 116, width: 470, height: 460 } as const;
/** Positions of the three best hunters in the snow. The first one stands in the middle. */
const hunterPositions = [
  { aside: 0, up: 74, scale: 1.32 },
  { aside: -222, up: 90, scale: 1.24 },
  { aside: 222, up: 90, scale: 1.24 },
] as const;
const TITLE_SIZE = { width: 190, height: 50 } as const;

/** One of the best hunters on the stage: the figure, with the player's title and name. */
class HunterOnStage {
  readonly figure = new UserModelComp();
  readonly medal;
  private readonly title = make(Image, { fit: 'contain', style: TITLE_SIZE });
  private readonly name = make(Label, { name: 'lbName', look: 'nameTag', color: textColor.ink.text });
  private shown = '';

  constructor(i: number, aside: number) {
    this.medal = (
      <Column align="center" style={{ position: 'absolute', left: aside, right: -aside, bottom: i ? 44 : 37 }}>
        {this.title}
        <Row gap={4}>
          <Icon icon={medalIcons[i + 1]!} size={34} />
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
    this.title.src = titleUrl(chenghaoId);
    this.name.text = look ? chenghaoId && GameUtils.getRealName(name) : 'Vacant';
    this.name.color = look ? textColor.ink.text : '#C8C0E6';
    // The figure isn't set again if nothing has changed, as its animation would start anew.
    const shown = JSON.stringify(look ?? '');
    // Mounts don't fit on the stage.
    if (look?.playerMsg && shown !== this.shown)
      this.figure.showPlayer({ ...look, playerMsg: { ...look.playerMsg, mountId: '' } });
    this.shown = shown;
  }
}

/** Picture of the beast in its den, with the three players in front of it who have dealt the most damage. */
export class BeastStage extends Box {
  private readonly beast = new UISpineComp();
  private readonly places = hunterPositions.map(({ aside }, i) => new HunterOnStage(i, aside));
  private mood?: BeastMood;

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

  showMood(mood: BeastMood): void {
    if (mood === this.mood) return;
    this.mood = mood;
    this.beast.play(BEAST_LAYOUT.model, mood);
  }

  override onResize(width: number, height: number): void {
    this.beast.node.position.set(width / 2, height - BEAST_LAYOUT.up);
    this.beast.node.scale.set(Math.min((height - BEAST_LAYOUT.up) / BEAST_LAYOUT.height, width / BEAST_LAYOUT.width));
    for (const [i, { aside, up, scale }] of hunterPositions.entries()) {
      const { node } = this.places[i]!.figure;
      node.position.set(width / 2 + aside, height - up);
      node.scale.set(aside > 0 ? -scale : scale, scale);
    }
  }
}
