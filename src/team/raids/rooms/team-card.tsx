/*
 * Draws one place in a raid room, either taken by a team or free. The constructor builds the
 * contents for a team, for hiring and for a free place once, and show switches between them and
 * fills in the data, so a card can be reused for any team. The shown team is kept in a field that
 * the tap handlers read, and they pass it to the callbacks. TeamBoard calls animateArrival after
 * show when a team is new.
 */
import { MyUtils } from '../../../core/my-utils';
import { DutySign } from '../../../dungeon/room-dialogs/duty-sign';
import { MAX_TEAM_SIZE } from '../../../dungeon/rooms/rooms';
import type { Component } from '../../../engine/component';
import { make } from '../../../engine/make';
import { animate, stopMotions } from '../../../engine/motion';
import type { Node } from '../../../engine/node';
import { appear, motion } from '../../../ui/kit/appear';
import { Box, Column, Row } from '../../../ui/kit/box';
import { Head } from '../../../ui/kit/head';
import { Icon, SkinPicture } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { color, textColor } from '../../../ui/kit/theme';
import '../icons';
import '../skins';
import type { TeamView } from './teams';

const { muted, good, bad } = textColor.vellum;
const skinsByKind = { own: 'rowOwn', guest: 'row', hired: 'rowHired', support: 'rowSupport' } as const;
/**
 * Growing from a basis of 0 gives the cards in a row equal widths, up to 212, whatever their text.
 */
const CARD_STYLE = { flexGrow: 1, flexBasis: 0, maxWidth: 212, height: 158 } as const;
/** Seconds between two duty signs that appear when a team joins. */
const SIGN_DELAY_SECONDS = 0.04;

/** Free place for a team. `recruit`: the player may hire a team for it. */
export type FreeSlot = 'recruit' | 'free';

/** Card of a team in a raid room: its owner, the duties of its members and their power. */
export class TeamCard extends Column {
  onChoose?: (team: TeamView) => void;
  /** Called to choose the team that a hired team follows. */
  onFollow?: (team: TeamView, button: Component) => void;
  onRecruit?: () => void;
  /**
   * Undefined while the place is free; taps on the team's contents then call nothing.
   */
  private team?: TeamView;
  private readonly head = make(Head, { size: 52 });
  /**
   * Takes the place of the head when a team has no chief, as with the supporters.
   */
  private readonly support = make(Icon, { icon: 'support', size: 50 });
  private readonly purse = make(Icon, {
    icon: 'hired',
    size: 28,
    style: { position: 'absolute', left: 34, top: 32 },
  });
  private readonly post = make(Icon, { name: 'post', size: 34, style: { position: 'absolute', right: -4, top: -4 } });
  private readonly txtTitle = make(Label, { look: 'heavy', fit: true });
  private readonly txtChief = make(Label, { name: 'txtChief', look: 'small', color: muted, fit: true });
  /** Sign before the power of a hired team, which stands in place of its owner. */
  private readonly hiredPower = make(Icon, { icon: 'power', size: 24 });
  /**
   * There are as many signs as seats, and they are kept for the life of the card; show only
   * changes their duties.
   */
  private readonly duties = Array.from({ length: MAX_TEAM_SIZE }, () => new DutySign());
  private readonly txtPower = make(Label, { look: 'small', color: muted });
  private readonly txtCount = make(Label, { name: 'txtCount', look: 'chip' });
  /**
   * Fields are initialized in order, so txtPower and txtCount have to be declared above this row
   * that contains them.
   */
  private readonly power = make(Row, {
    justify: 'space-between',
    style: { height: 30 },
    children: [
      <Row gap={5}>
        <Icon icon="power" size={24} />
        {this.txtPower}
      </Row>,
      this.txtCount,
    ],
  });
  private readonly txtFollow = make(Label, { look: 'chip', color: color.gold7 });
  /**
   * The negative margin cancels the body's padding of 12, so the tap area reaches the card's
   * edges; the horizontal padding moves the text back in line.
   */
  private readonly btnFollow = make(Row, {
    name: 'btnFollow',
    justify: 'space-between',
    style: { height: 60, margin: -12, marginTop: -14, paddingHorizontal: 12 },
    children: [this.txtFollow, <SkinPicture skin="more" tint={color.gold7} />],
    // Also passes the tapped button, so that the receiver knows which component the tap came from.
    onTap: (button) => this.team && this.onFollow?.(this.team, button),
  });
  private readonly body = make(Column, { style: { padding: 12, paddingTop: 10 } });
  private readonly recruit = make(Column, {
    name: 'recruit',
    align: 'center',
    justify: 'center',
    gap: 10,
    style: { flexGrow: 1 },
    children: [<SkinPicture skin="add" />, <Label look="heavy" color={muted} text="Recruit" />],
    onTap: () => this.onRecruit?.(),
  });
  /** Seats of a free place. */
  private readonly seats = make(Column, {
    justify: 'center',
    align: 'center',
    gap: 10,
    style: { flexGrow: 1 },
    children: [
      <Label look="small" color={muted} text="Free for a team" />,
      <Row justify="center">{this.duties.map(() => new DutySign())}</Row>,
    ],
  });
  /**
   * Lies 8 outside the card on each side, so it frames the card and doesn't cover its contents.
   */
  private readonly ring = make(Box, {
    skin: 'selection',
    style: { position: 'absolute', left: -8, right: -8, top: -8, bottom: -8 },
  });

  constructor(node?: Node) {
    super(node);
    this.style = CARD_STYLE;
    this.body.children = [
      <Row gap={10} style={{ height: 56 }}>
        {[this.head, this.support, this.purse]}
        <Column grow={1} gap={6} style={{ minWidth: 0 }}>
          {this.txtTitle}
          <Row gap={5} style={{ minWidth: 0 }}>
            {[this.hiredPower, this.txtChief]}
          </Row>
        </Column>
        {this.post}
      </Row>,
      <Row justify="space-between" style={{ height: 36, marginTop: 8, marginBottom: 4 }}>
        {this.duties}
      </Row>,
      this.power,
      this.btnFollow,
    ];
    // Reads the team at the time of the tap, so the handler stays valid when the card is given
    // another team.
    this.body.onTap = () => this.team && this.onChoose?.(this.team);
    // Of the first three, show leaves exactly one visible. The ring is separate and depends on
    // isChosen alone.
    this.append([this.body, this.recruit, this.seats, this.ring]);
  }

  set isChosen(isChosen: boolean) {
    this.ring.visible = this.body.isSelected = isChosen;
  }

  /**
   * A string means a free place, an object a team. The field is cleared for a free place, so a
   * team that has left can't be chosen any more.
   */
  show(team: TeamView | FreeSlot): void {
    const isFree = typeof team === 'string';
    this.team = isFree ? undefined : team;
    this.body.visible = !isFree;
    this.recruit.visible = team === 'recruit';
    this.seats.visible = team === 'free';
    this.skin = isFree ? 'sunk' : skinsByKind[team.kind];
    // Only the first blank is removed: Team 2 gives the node name Team2, by which the tests find
    // the card.
    this.name = isFree ? '' : team.title.replace(' ', '');
    if (!isFree) this.showTeamData(team);
  }

  /**
   * The card is reused, so every part that depends on the team is set in both directions, shown or
   * hidden, and nothing remains of the team before.
   */
  private showTeamData({ kind, title, chief, duties, power, post, follows }: TeamView): void {
    const isHired = kind === 'hired';
    const isFull = duties.length >= MAX_TEAM_SIZE;
    if (chief) this.head.show(chief);
    this.head.visible = !!chief;
    this.support.visible = !chief;
    // A hired team has the follow button in place of the row with power and member count.
    this.purse.visible = this.hiredPower.visible = this.btnFollow.visible = isHired;
    this.power.visible = !isHired;
    this.post.visible = !!post;
    if (post) this.post.icon = post;
    this.txtTitle.text = isHired ? `Hired ${title}` : title;
    // The line under the title holds the chief's name, but for a hired team its power, with the
    // power sign in front.
    this.txtChief.text = isHired ? MyUtils.formatNum2(power) : (chief?.name ?? 'Extra helpers');
    // Signs beyond the last member get undefined, which clears the duty of a team shown earlier:
    // with four duties, the fifth sign is empty.
    for (const [i, sign] of this.duties.entries()) sign.duty = duties[i];
    this.txtPower.text = MyUtils.formatNum2(power);
    this.txtCount.text = `${duties.length}/${MAX_TEAM_SIZE}`;
    this.txtCount.color = isFull ? good : bad;
    this.txtFollow.text = follows ? `Follow ${follows}` : '';
  }

  /** Animates a team that has just joined. */
  animateArrival(): void {
    // This effect is requested even with reduced motion; only the staggered signs below are
    // skipped.
    appear(this.node, 'gain');
    if (motion.isReduced) return;
    for (const [i, { node }] of this.duties.entries()) {
      // A second arrival may come while the signs still grow, so the old motion is stopped before
      // the scale is set to 0.
      stopMotions(node);
      node.scale.set(0);
      // The first sign starts after 0.04 seconds and the fifth after 0.2, so the last one has
      // grown at 0.4 seconds.
      animate(node, this)
        .delay((i + 1) * SIGN_DELAY_SECONDS)
        .to(0.2, { scale: 1 }, 'backOut')
        .start();
    }
  }
}
