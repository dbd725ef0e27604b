/*
 * Displays portraits, skill medallions, quest marks and currencies, along with the effects that
 * make them stand out. Two kinds of medallion add their own light: one flashes it when a countdown
 * ends, the other lets it pulse from the moment it loads. The buttons at the bottom act on parts
 * kept as fields. Earning sends coins across the page, and the arrival of one of them sets off the
 * sparks and the running amount.
 */
import { GameUtils } from '../../src/core/game-utils';
import type { Child, Component } from '../../src/engine/component';
import { make } from '../../src/engine/make';
import { Node } from '../../src/engine/node';
import { Image } from '../../src/engine/pictures/image';
import { Sprite } from '../../src/engine/pictures/sprite';
import { shake, slideIn, spreadLight, startPulse, swell } from '../../src/ui/kit/animations';
import { Box, Column, fillParent, Row } from '../../src/ui/kit/box';
import { Sparks } from '../../src/ui/kit/burst';
import { Button } from '../../src/ui/kit/button';
import { Counter } from '../../src/ui/kit/counter';
import { flyTo } from '../../src/ui/kit/flight';
import { Icon } from '../../src/ui/kit/icon';
import { Label } from '../../src/ui/kit/label';
import { Medallion, type SkillKind, type SkillPicture } from '../../src/ui/kit/medallion';
import { Heading } from '../../src/ui/kit/panel';
import { Portrait } from '../../src/ui/kit/portrait';
import { QuestMark, type QuestMarkName } from '../../src/ui/kit/quest-mark';
import { Rate } from '../../src/ui/kit/rate';
import { roundTexture } from '../../src/ui/kit/round';
import { Sweep } from '../../src/ui/kit/sweep';
import { iconTexture } from '../../src/ui/kit/textures';
import { textColor } from '../../src/ui/kit/theme';
import type { Page } from '../page';
import { pictureUrl } from '../pictures';

const skill = (kind: SkillKind, name: string): SkillPicture => ({ kind, picture: pictureUrl(`skill/${name}`) });

/** Creates the skills only when the page opens, as the address of pictures isn't known before. */
const makeSkills = () => [
  skill('Attack', 'broadsword'),
  skill('Guard', 'heart_plus'),
  skill('Wind', 'sprint'),
  skill('Holy', 'sunbeams'),
  skill('Fire', 'burning_meteor'),
  skill('Shadow', 'death_skull'),
];

/** Skill that goes on cooldown when it is tapped, and flashes when it is ready again. */
class Cooling extends Medallion {
  /**
   * The end of the countdown leads straight to the flash, whether it was started by loading or by
   * a tap.
   */
  private readonly sweep = make(Sweep, { size: 96, onEnd: () => this.shine() });
  /**
   * Centred on the medallion of 96 by its anchor and position. It stays hidden and without a
   * texture until loading and the first flash.
   */
  private readonly light = this.node.addChild(new Sprite({ anchor: 0.5, visible: false, x: 48, y: 48 }));

  constructor(node?: Node) {
    super(node);
    // Fields are initialised right after the super call, so the sweep exists here. Half its size
    // of 96 is subtracted to centre it on the face's origin.
    this.sweep.node.position.set(-48);
    // The rim is added again after the sweep, which puts it on top, so the shade of the countdown
    // doesn't cover it.
    this.face.addChild(this.sweep.node, this.rim);
    // Another tap during a countdown starts it over.
    this.onTap = () => this.sweep.startCountdown(3000, 3000);
  }

  override onLoad(): void {
    this.light.texture = roundTexture('readyRing', 108);
    // Begins a countdown without waiting for a tap, so the page shows a cooldown as soon as it
    // opens.
    this.sweep.startCountdown(7000, 12_000);
  }

  private shine(): void {
    swell(this.face);
    spreadLight(this.light, this);
  }
}

/** Medallion with a pulsing light, which asks for a tap. */
class Waiting extends Medallion {
  override onLoad(): void {
    const texture = roundTexture('readyRing', 108);
    // Uses the same ring and centre as the flash of the cooling medallion, but visible from the
    // start. The component is passed along with the sprite to the pulse.
    startPulse(this.node.addChild(new Sprite({ texture, anchor: 0.5, x: 48, y: 48 })), this);
  }
}

/**
 * The fixed width keeps the columns equal, however long the caption is.
 */
const Captioned = ({ text, children }: { text: string; children?: Child }) => (
  <Column align="center" gap={14} style={{ width: 100 }}>
    {children}
    <Label look="small" color={textColor.vellum.muted} text={text} />
  </Column>
);

const questMarks: readonly QuestMarkName[] = ['MainNew', 'MainBusy', 'MainDone', 'SideNew', 'SideBusy', 'SideDone'];

/** Ids of all currencies. */
const currencyIds = [10009, 10017, 10023, 10034, 10035, 10036, 10037, 10039, 11001, 11003, 11004, 11005, 20001];

/** Portraits, skills and quest marks, and the animations that draw attention to something. */
class Medallions extends Column {
  /**
   * Kept as a field, unlike the other quest marks, because a button changes its mark later.
   */
  private readonly coin = make(QuestMark, { mark: 'DailyNew' });
  private readonly purse = make(Counter, { amount: 1240 });
  private readonly purseIcon = make(Icon, { icon: 'coins', size: 40 });
  private readonly sparks = make(Sparks, { style: fillParent, from: { x: 0.18, y: 0.5 } });
  private readonly words = make(Label, { look: 'heading', text: 'Nobody is near' });
  private turns = 0;

  view = () => {
    // Made once for the view, so the plain row and the captioned medallions share the same skills.
    const skills = makeSkills();
    this.gap = 18;
    // The const assertion keeps the words as literal types, which the style needs instead of plain
    // strings.
    const between = { flexWrap: 'wrap', justifyContent: 'space-between' } as const;
    return [
      <Heading text="Heads" />,
      <Row justify="space-between" style={{ paddingBottom: 12 }}>
        <Portrait vocation={1} src={pictureUrl('portrait/player/dwarf_warrior')} level={23} />
        <Portrait color="Rose" src={pictureUrl('monsterhead/sprout_marsh')} level={2} />
        <Portrait color="Gold" ring="hardRing" src={pictureUrl('monsterhead/boar_brook')} level={18} />
        <Portrait color="Violet" ring="hardestRing" src={pictureUrl('monsterhead/horned_slag')} size={108} level={47} />
        <Portrait color="Gold" src={pictureUrl('npchead/human1')} size={72} />
      </Row>,
      <Heading text="Skills" />,
      <Row style={between}>
        {skills.map((one) => (
          <Medallion skill={one} />
        ))}
      </Row>,
      <Row style={between}>
        <Captioned text="Cooling">
          <Cooling skill={skills[0]} />
        </Captioned>
        <Captioned text="Next">
          <Waiting skill={skills[2]} />
        </Captioned>
        <Captioned text="Learned">
          <Medallion skill={skills[3]}>
            <Rate look="full" text="5/5" />
          </Medallion>
        </Captioned>
        <Captioned text="Begun">
          <Medallion skill={skills[1]}>
            <Rate look="part" text="2/5" />
          </Medallion>
        </Captioned>
        <Captioned text="Not yet">
          <Medallion skill={skills[5]} sketched>
            <Rate look="none" text="0/5" />
          </Medallion>
        </Captioned>
        <Captioned text="Notice">
          <Medallion icon="mail" size={96} />
        </Captioned>
      </Row>,
      <Heading text="Quests" />,
      <Row justify="space-between">
        {questMarks.map((mark) => (
          <QuestMark mark={mark} />
        ))}
        {this.coin}
      </Row>,
      <Heading text="Money" />,
      <Row justify="space-between" style={{ paddingBottom: 8 }}>
        {currencyIds.map((id) => (
          <Image frame={GameUtils.getMoneyImg(`${id}`)} style={{ width: 44, height: 44 }} />
        ))}
      </Row>,
      <Heading text="To be noticed" />,
      <Row gap={20} style={{ height: 48 }}>
        <Row skin="pill" gap={8} style={{ height: 44, minWidth: 130, paddingLeft: 4, paddingRight: 18 }}>
          {this.purseIcon}
          {this.purse}
          {this.sparks}
        </Row>
        {this.words}
      </Row>,
      <Box style={{ flexWrap: 'wrap', gap: 16 }}>
        <Button text="Earn" size="small" onTap={(button) => this.earn(button)} />
        <Button text="Turn over" size="small" onTap={() => this.turn()} />
        <Button text="Slide in" size="small" onTap={() => slideIn(this.words.node)} />
        <Button text="Shake" size="small" onTap={() => shake(this.words.node)} />
      </Box>,
    ];
  };

  /** Coins fly from the button to the amount of money. */
  private earn(button: Button): void {
    const { node } = this;
    // Gives the centre of a component in the page's own coordinates. Button and purse have
    // different parents, and the coins are children of the page, so the way goes through global
    // coordinates.
    const placeOf = (one: Component) =>
      node.toLocal(one.node.toGlobal({ x: one.node.width / 2, y: one.node.height / 2 }));
    const [from, to] = [placeOf(button), placeOf(this.purseIcon)];
    for (let i = 0; i < 3; i++) {
      const coin = new Node();
      coin.addChild(new Sprite({ texture: iconTexture('coins', 48), anchor: 0.5 }));
      // The coins start below and to the right of the button, 120, 180 and 240 from its centre, so
      // that they don't cover each other.
      coin.position.set(from.x + 120 + i * 60, from.y + 140);
      node.addChild(coin);
      // They leave a tenth of a second apart. Only the coin with index 0 fills the purse, because
      // the other indices are truthy and end the expression there. Without this, one tap would
      // raise the amount three times.
      flyTo(coin, to, { wait: i * 0.1, stays: 0.2, onArrive: () => i || this.fill() });
    }
  }

  private fill(): void {
    this.sparks.play(16);
    // Triples the amount, so the first run goes from 1240 to 3720.
    this.purse.runTo(this.purse.amount * 3);
  }

  private turn(): void {
    // Counts up before choosing. The mark starts as DailyNew, so the first tap must give index 1,
    // DailyBusy. The third tap gives 3 % 3 = 0 and begins again.
    this.coin.mark = (['DailyNew', 'DailyBusy', 'DailyDone'] as const)[++this.turns % 3]!;
  }
}

export const page: Page = { title: 'Medallions', place: 8, make: () => <Medallions /> };
