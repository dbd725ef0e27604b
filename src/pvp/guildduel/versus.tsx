/*
 * Draws the panel in which two guilds face each other, with coats of arms, stars, names and a
 * countdown. The labels and pictures of both halves are made once and kept in `sides`; `view` only
 * places them, mirrored, and `show` fills them in again for each new pair of guilds. Index 0 is
 * the player's guild on the left in every one of these steps, and index 1 the opponent. The clock
 * stays hidden until `left` is first set.
 */
import { MyUtils } from '../../core/my-utils';
import { TimeDisplay } from '../../core/time/time-display';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Image } from '../../engine/pictures/image';
import { serverNameOf } from '../../login/servers/group-labels';
import { coatOfArmsUrl } from '../../social/guild/coat-of-arms';
import { swell } from '../../ui/kit/animations';
import { banner } from '../../ui/kit/art/banner';
import { type Drawing, rect, verticalGradient } from '../../ui/kit/art/drawing';
import { raysPath } from '../../ui/kit/art/rays';
import { Box, Column, Row } from '../../ui/kit/box';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { pourIcons } from '../../ui/kit/pour';
import { Scene } from '../../ui/kit/scene';
import { textColor } from '../../ui/kit/theme';
import { TimerComp } from '../../ui/widgets/timer-comp';

/** One of the two guilds in a duel. */
export interface DuelGuild {
  /**
   * An empty id leaves the coat of arms without a picture.
   */
  id: string;
  name: string;
  serverId: string;
  stars: number;
  /**
   * Left out of the server line if missing or 0.
   */
  power?: number;
  /** Note about the player, such as his job in the duel. */
  note?: string;
}

const PANEL_HEIGHT = 314;
const BANNER_X = 112;
const BANNER_SCALE = 0.78;
const BANNER_TOP = 26;
const COAT_OF_ARMS_SIZE = 92;
/** Height in pixels of the dark strip behind the names. */
const NAME_STRIP_HEIGHT = 100;
const { title, text, muted, gold } = textColor.ink;

/** Background with a half for each guild, parted by a flash. */
const makeBackground =
  (hasOther: boolean) =>
  (width: number, height: number): Drawing => {
    // The flash zigzags around the middle: on a width of 600 it runs from x 326 at the top through
    // 286 and 318 to 274 at the bottom. Closed along the left edge, the same path also bounds the
    // teal half, so both fit at any size.
    const middle = width / 2;
    const flash = `M${middle + 26} 0L${middle - 14} ${height * 0.34}L${middle + 18} ${height * 0.46}L${middle - 26} ${height}`;
    return [
      { d: rect(0, 0, width, height), fill: verticalGradient(0, height, '#8C3050', '#D8706A', '#F4B98C') },
      { d: raysPath(width - BANNER_X, height * 0.4, 12, width), fill: '#FFFFFF', alpha: 0.1 },
      { d: `${flash}H0V0Z`, fill: verticalGradient(0, height, '#1D4F78', '#3A9A9C', '#BDE3C0') },
      { d: flash, line: '#161C38', width: 16 },
      { d: flash, line: '#FFE9A8', width: 8 },
      { d: rect(0, height - NAME_STRIP_HEIGHT, width, NAME_STRIP_HEIGHT), fill: '#161C38', alpha: 0.5 },
      banner('teal', BANNER_X, BANNER_TOP, BANNER_SCALE),
      ...(hasOther ? [banner('ruby', width - BANNER_X, BANNER_TOP, BANNER_SCALE)] : []),
    ];
  };
/**
 * Both painters are made once, so `show` switches between two fixed functions instead of creating
 * a new one on each call.
 */
const skyBackgrounds = { shared: makeBackground(true), lone: makeBackground(false) };

/** Panel with two guilds and their stars. The player's guild is on the left, in teal. */
export class Versus extends Box {
  /**
   * Called on a tap on the right half. It has to be set before `view` runs, since without it no
   * tap handler is attached there.
   */
  onOther?: () => void;
  private readonly background = make(Scene, { makeDrawing: skyBackgrounds.shared });
  private readonly time = make(TimerComp, { name: 'time', look: 'nameTag', ground: 'map', color: gold });
  private readonly clock = make(Row, {
    justify: 'center',
    visible: false,
    style: { position: 'absolute', left: 0, right: 0, top: 168 },
    children: (
      <Row skin="pill" gap={6} style={{ height: 44, paddingLeft: 8, paddingRight: 16 }}>
        <Icon icon="time" size={32} />
        {this.time}
      </Row>
    ),
  });
  /**
   * The order matters: `show` pairs these entries with its guilds by index, and `view` puts entry
   * 0 on the left. Since `show` hides or shows all values of an entry in a loop, a part added here
   * is covered too.
   */
  private readonly sides = ['My', 'Other'].map((side) => ({
    arms: make(Image, { name: `sp${side}GuildFlag`, style: { width: COAT_OF_ARMS_SIZE, height: COAT_OF_ARMS_SIZE } }),
    stars: make(Label, { name: `lb${side}GuildStar`, look: 'triumph', color: title }),
    name: make(Label, { name: `lb${side}GuildName`, look: 'motto', color: text, fit: true }),
    server: make(Label, { name: `lb${side}ServerId`, look: 'bar', color: muted }),
    note: make(Label, { look: 'bar', color: gold }),
  }));

  constructor(node?: Node) {
    super(node);
    this.style = { height: PANEL_HEIGHT };
  }

  view = () => {
    // Each coat of arms is centred in a column twice as wide as the distance of the banner from
    // the edge, 224 pixels, and so hangs in the middle of its banner.
    const wide = BANNER_X * 2;
    return [
      this.background,
      this.sides.map(({ arms, stars, name, server, note }, i) => {
        // The same offsets count from the left edge for the own guild and from the right edge for
        // the other, which mirrors the halves.
        const edge = i ? 'right' : 'left';
        return [
          <Column
            name={i ? 'btnOther' : 'own'}
            align="center"
            style={{ position: 'absolute', [edge]: 0, top: 0, bottom: 0, width: wide, paddingTop: BANNER_TOP + 32 }}
            onTap={i && this.onOther ? () => this.onOther?.() : undefined}
          >
            {arms}
          </Column>,
          <Row justify="center" style={{ position: 'absolute', [edge]: wide - 26, top: 84, width: 110 }}>
            {stars}
          </Row>,
          <Column
            align={i ? 'flex-end' : 'flex-start'}
            gap={4}
            style={{ position: 'absolute', [edge]: 20, top: PANEL_HEIGHT - NAME_STRIP_HEIGHT + 10, maxWidth: 300 }}
          >
            {[name, server, note]}
          </Column>,
        ];
      }),
      <Row justify="center" style={{ position: 'absolute', left: 0, right: 0, top: 22 }}>
        <Icon icon="levelUp" size={62} />
      </Row>,
      this.clock,
    ];
  };

  /** Seconds until the battle ends. */
  set left(seconds: number) {
    // The timer takes milliseconds, hence the factor below: 90 seconds are passed on as 90000.
    this.clock.visible = true;
    this.time.init('Ends in {0}', 'Ends in 00:00:00', TimeDisplay.DISPLAY_SPECIAL_1);
    this.time.startTimer(seconds * 1000);
  }

  /** Lets stars fly from a defeated opponent to the number of the own guild. */
  animateStars(from: Node, count: number): void {
    // The number of the own guild is the target, whichever opponent was beaten.
    const { node } = this.sides[0]!.stars;
    const middleOf = (one: Node) => ({ node: one, x: one.width / 2, y: one.height / 2 });
    // With a count of 0 nothing flies and the number doesn't swell either. The number itself isn't
    // changed here; that is left to `show`.
    if (count > 0) pourIcons('levelUp', middleOf(from), middleOf(node), () => swell(node, this), count);
  }

  /** Shows the player's guild, and the opposing one if there is any. */
  show(...guilds: readonly [own: DuelGuild, other?: DuelGuild]): void {
    // Without an opponent, the ruby banner on the right is left out as well.
    this.background.makeDrawing = guilds[1] ? skyBackgrounds.shared : skyBackgrounds.lone;
    for (const [i, side] of this.sides.entries()) {
      const guild = guilds[i];
      // Runs before the check for a missing guild, so that parts hidden for lack of an opponent
      // come back once there is one.
      for (const part of Object.values(side)) part.visible = !!guild;
      if (!guild) {
        // The name label is the one part that stays in sight on an empty side, as it carries the
        // message.
        side.name.visible = true;
        side.name.text = 'No opponent';
        continue;
      }
      // A missing note becomes empty text, which clears the note of the guild shown before.
      const { id, name, serverId, stars, power, note = '' } = guild;
      const server = serverNameOf(serverId);
      side.arms.src = id && coatOfArmsUrl(id);
      side.name.text = name;
      side.server.text = power ? `${server} · Power ${MyUtils.formatNum2(power)}` : server;
      side.note.text = note;
      // Compares with the old text and so has to precede the assignment below. The first number to
      // appear doesn't swell, as the label is still empty: going from nothing to 5 is quiet, from
      // 5 to 6 swells.
      if (side.stars.text && side.stars.text !== `${stars}`) swell(side.stars.node, this);
      side.stars.text = `${stars}`;
    }
  }
}
