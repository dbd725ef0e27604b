/*
 * Lists partners for a raid team and sends the requests that add one or change his skill set.
 * `raidPartners` supplies the list with the messages for raids and keeps the chosen sets in
 * `TeamFubenManager`. Opening the list and each later change of members go through
 * `updateTeamCount`, which refreshes the count in the heading and returns the ids and the fullness
 * that the list works with.
 */
import { StringUtils } from '../../../core/string-utils';
import { LanguageConst } from '../../../core/texts/language-const';
import { type PartnerSource, partnerRequest } from '../../../dungeon/partner';
import { PartnerList } from '../../../dungeon/room-dialogs/partner-list';
import type { Member } from '../../../dungeon/rooms/room-kinds';
import { MAX_TEAM_SIZE } from '../../../dungeon/rooms/rooms';
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { MsgId } from '../../../net/message-proto';
import { sendRequest } from '../../../net/send-request';
import { Column, Row } from '../../../ui/kit/box';
import { Label } from '../../../ui/kit/label';
import { RichText } from '../../../ui/kit/rich-text';
import { TeamFubenManager } from '../team-fuben-manager';

const raidPartners: PartnerSource = {
  ask: partnerRequest(MsgId.C2S_717),
  add(button, partner, done) {
    // Sends the set that is remembered for this partner, so a choice made before he joins reaches
    // the server here and not earlier.
    sendRequest(button, MsgId.C2S_718, { strValue: partner.id, intValue: this.skillSetOf(partner) }, done);
  },
  changeSkillSet(button, { id }, set, isIn, done) {
    // For a partner in the team, this runs as the callback of the request, so the remembered set
    // doesn't change before then. For others it runs at once and nothing is sent.
    const keep = () => {
      TeamFubenManager.setPartnerProgramIndex(id, set);
      done();
    };
    if (isIn) sendRequest(button, MsgId.C2S_723, { strValue: id, intValue: set }, keep);
    else keep();
  },
  skillSetOf: ({ id }) => TeamFubenManager.getPartnerProgramIndex(id),
};

/** Height of the board with all teams, which this list replaces. */
const VIEW_HEIGHT = 380;

/** List of partners that the player can add to his own team. */
export class TeamFubenHuobanView extends Column {
  private readonly txtTeam = make(RichText, { name: 'txtTeam', look: 'heavy' });
  private readonly list = new PartnerList();

  constructor(node?: Node) {
    super(node);
    this.style = { height: VIEW_HEIGHT, gap: 8 };
    this.append([
      <Row justify="space-between" style={{ height: 40, paddingHorizontal: 4 }}>
        <Label look="heading" text="Partners" />
        {this.txtTeam}
      </Row>,
      this.list,
    ]);
  }

  /** Requests the available partners and shows them. */
  open(team: string, members: readonly Member[]): void {
    this.list.show(raidPartners, this.updateTeamCount(team, members));
  }

  /** Called when a member has joined or left the team. */
  updateMembers(team: string, members: readonly Member[]): void {
    this.list.updateTeam(this.updateTeamCount(team, members));
  }

  /** Highlights the partners, as there is a free place for one of them. */
  highlightPartners(): void {
    this.list.highlightJoinButtons();
  }

  private updateTeamCount(team: string, members: readonly Member[]) {
    const { length } = members;
    const isFull = length >= MAX_TEAM_SIZE;
    const color = isFull ? '#2eef15' : '#FF5A75';
    this.txtTeam.text = StringUtils.formatStr(LanguageConst.teamfuben_txt3, `${team}:`, color, length, MAX_TEAM_SIZE);
    // A member without `playerMsg` gives an empty id instead of being dropped, so `ids` is as long
    // as `members`.
    return { ids: members.map(({ playerMsg }) => playerMsg?.id ?? ''), isFull };
  }
}
