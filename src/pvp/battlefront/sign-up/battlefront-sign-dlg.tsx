/*
 * Lets the player put together a team of up to three characters and sign it up. The team itself is
 * kept in `BattlefrontManager.battlefrontTeam`, with the player's own character at place 0, and
 * the dialog redraws from there. Opening the dialog requests the account's characters, and the
 * answer puts the own character into the team. Joining and leaving are announced as events, whose
 * listeners here redraw the cards, the totals and the partner list. Signing up sends the ids of
 * the team and closes the dialog once the server has answered.
 */
import { EventCenter } from '../../../core/events/event-center';
import { EventType } from '../../../core/events/event-type';
import { withCommas } from '../../../core/my-utils';
import { MemberCard, PLATE_WIDTH } from '../../../dungeon/room-dialogs/member-card';
import { PartnerList } from '../../../dungeon/room-dialogs/partner-list';
import { toTeamMember } from '../../../dungeon/team-member';
import { make } from '../../../engine/make';
import { MsgId } from '../../../net/message-proto';
import { sendRequest } from '../../../net/send-request';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { Box, Column, Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { DialogFrame, Foot } from '../../../ui/kit/frame';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { Heading } from '../../../ui/kit/panel';
import { Scene } from '../../../ui/kit/scene';
import { textColor } from '../../../ui/kit/theme';
import { paintValley } from '../art/valley';
import { type Ally, BattlefrontManager } from '../battlefront-manager';
import { accountPartners } from './partners';

const TEAM_SIZE = 3;
const STAGE_HEIGHT = 430;
/** Team members from left to right: the player's own character, 0, stands in the middle. */
const memberOrder = [1, 0, 2] as const;
const FRONT_FIGURE_SCALE = 1.9;
const BACK_FIGURE_SCALE = 1.62;
/**
 * Used both as the gap between the cards and as the height by which the outer two are raised.
 * `view` and `placeFigures` must share it, or the figures would no longer stand at their plates.
 */
const CARD_GAP = 62;

const manager = () => BattlefrontManager.getInstance();

/** Dialog in which the player signs up for the battleground, with up to two more of his characters. */
export class BattlefrontSignDlg extends BaseDialog {
  /**
   * Undefined until the server has sent the account's characters; `signUp` does nothing before
   * that.
   */
  private own?: Ally;
  private readonly cards = memberOrder.map(() => new MemberCard());
  private readonly stage = make(Box, { style: { height: STAGE_HEIGHT } });
  private readonly rich = make(Label, { name: 'rich', look: 'heavy' });
  private readonly totalCombatPower = make(Label, { name: 'totalCombatPower', look: 'heading' });
  /** List of the partners who can be chosen. */
  private readonly listHuoban = make(PartnerList, { name: 'listHuoban' });
  private readonly btnSign = make(Button, {
    name: 'btn3',
    text: 'Sign Up',
    look: 'primary',
    grow: 1,
    onTap: (button: Button) => this.signUp(button),
  });

  view = () => {
    // `i` counts cards from the left, while `memberOrder[i]` is the place in the team: cards 0, 1
    // and 2 show places 1, 0 and 2.
    for (const [i, card] of this.cards.entries()) {
      const isOwn = memberOrder[i] === 0;
      card.style = { width: PLATE_WIDTH, marginBottom: isOwn ? 0 : CARD_GAP };
      // A tap on the own card removes nobody, because place 0 must stay the player's own
      // character.
      card.memberActions.onMember = () => !isOwn && this.removeMember(memberOrder[i]!);
      card.memberActions.onGo = () => this.removeMember(memberOrder[i]!);
      card.memberActions.onEmpty = () => this.listHuoban.highlightJoinButtons();
    }
    this.stage.onResize = (width, height) => this.placeFigures(width, height);
    this.stage.children = [
      <Scene makeDrawing={paintValley} />,
      <Row
        gap={CARD_GAP}
        justify="center"
        align="flex-end"
        style={{ position: 'absolute', left: 0, right: 0, bottom: 12 }}
      >
        {this.cards}
      </Row>,
    ];
    return (
      <DialogFrame title="Zeriva Valley Sign-up" onClose={this.onClickCloseBtn} pageStyle={{ gap: 14 }}>
        {this.stage}
        <Row skin="rowOwn" gap={8} style={{ height: 70, paddingHorizontal: 20, paddingBottom: 4 }}>
          <Row grow={1}>{this.rich}</Row>
          <Label color={textColor.vellum.muted} text="Total CP:" />
          <Icon icon="power" size={32} />
          {this.totalCombatPower}
        </Row>
        <Heading text="Partners: your other characters (optional)" />
        <Column grow={1}>{this.listHuoban}</Column>
        <Foot>{this.btnSign}</Foot>
      </DialogFrame>
    );
  };

  /**
   * The figures go into the stage after `super.onLoad()`. Each is inserted at index 1 and pushes
   * the earlier ones up, so the final order from the back is valley, middle, right, left, and then
   * the cards.
   */
  override onLoad(): void {
    super.onLoad();
    // Figures are drawn behind the name plates and in front of the valley.
    for (const i of [0, 2, 1]) this.stage.node.addChildAt(this.cards[i]!.stand, 1);
    this.on.addEvent(EventType.BATTLEFRONT_IN_TEAM, () => this.draw());
    // `removeMember` only emits this event; the team changes here, and that has to happen before
    // the redraw.
    this.on.addEvent(EventType.BATTLEFRONT_OUT_TEAM, (role) => {
      manager().outTeam(role);
      this.draw();
    });
  }

  override refresh(): void {
    const hearOwn = (own: Ally) => {
      this.own = own;
      // Drops the old entry at place 0. The filter below also removes the own character from other
      // places, so it can't appear twice: own, A, B becomes the new own, A, B.
      const known = manager().battlefrontTeam.slice(1);
      manager().battlefrontTeam = [own, ...known.filter((ally) => ally.playerMsg?.id !== own.playerMsg?.id)];
      // The answer may arrive after the dialog has closed. The team is still updated then, but
      // nothing is drawn.
      if (this.isValid) this.draw();
    };
    this.listHuoban.show(accountPartners(hearOwn), this.teamState);
  }

  /**
   * Members without a `playerMsg` are left out. The own character counts towards the three, so two
   * partners fill the team.
   */
  private get teamState() {
    const ids = manager().battlefrontTeam.flatMap(({ playerMsg }) => playerMsg?.id ?? []);
    return { ids, isFull: ids.length >= TEAM_SIZE };
  }

  private draw(): void {
    const team = manager().battlefrontTeam.map((ally) => toTeamMember(ally));
    for (const [i, card] of this.cards.entries()) {
      const place = memberOrder[i]!;
      const member = team[place];
      // An empty place passes `undefined` to the card. With own and A in the team, the cards show
      // A, own and nothing.
      card.show(member && { ...member, isLeader: place === 0, canGo: place > 0 });
    }
    const count = team.filter((member) => member).length;
    this.rich.text = `Team Size: ${count}/${TEAM_SIZE}`;
    this.totalCombatPower.text = withCommas(team.reduce((sum, member) => sum + (member?.power ?? 0), 0));
    this.listHuoban.updateTeam(this.teamState);
  }

  private removeMember(place: number): void {
    const ally = manager().battlefrontTeam[place];
    if (ally) EventCenter.instance.emit(EventType.BATTLEFRONT_OUT_TEAM, ally);
  }

  /**
   * Places the figures relative to the stage's centre: `aside` is negative on the left, 0 in the
   * middle and positive on the right. At a height of 430 the middle figure stands at y 328 and the
   * outer ones 62 higher, at 266. The negative horizontal scale mirrors the right figure.
   */
  private placeFigures(width: number, height: number): void {
    for (const [i, { stand }] of this.cards.entries()) {
      const aside = (i - 1) * (PLATE_WIDTH + CARD_GAP);
      const scale = aside ? BACK_FIGURE_SCALE : FRONT_FIGURE_SCALE;
      stand.position.set(width / 2 + aside, height - 102 - (aside ? CARD_GAP : 0));
      stand.scale.set(aside > 0 ? -scale : scale, scale);
    }
  }

  private signUp(button: Button): void {
    if (!this.own) return;
    // The list includes the own character at place 0, and a missing skill set counts as 0.
    // `restoreTeam` reads the same two fields back.
    const partnerIds = manager().battlefrontTeam.flatMap(({ playerMsg, skillProgramsIndex = 0 }) =>
      playerMsg ? { intValue: skillProgramsIndex, intValue2: -1, strValue: playerMsg.id } : [],
    );
    sendRequest(button, MsgId.C2S_1147, { partnerIds }, () => {
      EventCenter.instance.emit(EventType.BATTLEFRONT_SIGN_UP);
      this.close();
    });
  }
}
