import { EventType } from '../../core/events/event-type';
import { MyComponent } from '../../core/start/my-component';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { TeamFubenManager } from '../raids/team-fuben-manager';
import { YongbingManager } from './yongbing-manager';

const TEAMS_PER_ROOM = 5;
const { muted, good, bad } = textColor.vellum;

/** Shows how many teams are in the room, and how many more the player can hire. */
export class TeamCounts extends MyComponent {
  private readonly txtTeams = make(Label, { name: 'txt_teamNum', look: 'heavy' });
  private readonly teams = make(Row, {
    gap: 8,
    children: [<Label color={muted} text="Team Count:" />, this.txtTeams],
  });
  private readonly txtWord = make(Label, { color: muted });
  private readonly txtLeft = make(Label, { name: 'txt_RecruitNum', look: 'heavy' });

  constructor(node?: Node) {
    super(node);
    this.style = { height: 44, alignItems: 'center', paddingHorizontal: 10 };
  }

  view = () => [this.teams, <Row gap={8}>{[this.txtWord, this.txtLeft]}</Row>];

  /** Word after the number of hires that are left, if the label doesn't say that. */
  hiresUnit = '';

  /** Label before the number of hires that are left. */
  set hiresLabel(word: string) {
    this.txtWord.text = word;
  }

  override onLoad(): void {
    const on = [EventType.ROOM_TEAM_UPDATE, EventType.YONGBING_RECRUIT_NUM_CHANGE];
    drawnBy(this, () => this.draw(), { on });
    this.draw();
  }

  private draw(): void {
    const room = TeamFubenManager.getInstance().myRoomData;
    const { playersNum = 0 } = room ?? {};
    this.teams.visible = !!room;
    this.style = { justifyContent: room ? 'space-between' : 'center' };
    this.txtTeams.text = `${playersNum}/${TEAMS_PER_ROOM}`;
    this.txtTeams.color = playersNum < TEAMS_PER_ROOM ? bad : good;
    this.txtLeft.text = `${YongbingManager.getInstance().cacheRecruitNum} ${this.hiresUnit}`.trim();
  }
}
