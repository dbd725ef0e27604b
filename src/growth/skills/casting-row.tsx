/*
 * Lets the player change how a learned skill is cast, by sending requests to the server. show()
 * fills the row and has to run before the buttons are used, since they work on the skill it
 * stored. The row doesn't change the skill or the order on the bar itself; a new order appears
 * here with the next show().
 */
import { AUTO_CAST_SKILL_TYPE, type LearnedSkill } from '../../combat/skills/learned-skill';
import { GlobalData } from '../../core/record/global-data';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { Row } from '../../ui/kit/box';
import { Switch, SwitchName } from '../../ui/kit/form';
import { Label } from '../../ui/kit/label';
import { StepButton } from '../../ui/kit/step-button';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { slotNumberOf } from './skills';

/**
 * Row in the popup of a skill: whether the character casts it automatically, and its slot on the bar. The player can
 * swap the slot with the next one.
 */
export class CastingRow extends Row {
  private skill?: LearnedSkill;
  private readonly way = make(Switch, { name: 'btnAutoSkill', onChange: (isOn) => this.setAutoCast(isOn) });
  private readonly place = make(Label, { look: 'heading' });
  private readonly btnUp = make(StepButton, {
    name: 'btnUp',
    sign: 'minus',
    onStep: () => this.swapWithNeighbouringSkill(-1),
  });
  private readonly btnDown = make(StepButton, {
    name: 'btnDown',
    sign: 'plus',
    onStep: () => this.swapWithNeighbouringSkill(1),
  });
  private readonly order = (
    <Row gap={14} justify="flex-end" grow={1}>
      {[this.btnUp, this.place, this.btnDown]}
    </Row>
  );

  constructor(node?: Node) {
    super(node);
    this.gap = 14;
    this.style = { alignSelf: 'stretch', height: 66 };
    const name = (
      <SwitchName toggle={this.way}>
        <Label color={textColor.vellum.muted} text="Auto-cast" />
      </SwitchName>
    );
    this.append([this.way, name, this.order]);
  }

  show(skill: LearnedSkill): void {
    this.skill = skill;
    this.way.on = skill.type === AUTO_CAST_SKILL_TYPE;
    const place = slotNumberOf(skill);
    // A skill that isn't on the bar has the number 0, and the controls for its place are hidden.
    this.order.visible = place > 0;
    this.place.text = `Bar slot ${place}`;
    // A button is active only if there is a skill to swap with on that side.
    this.btnUp.active = !!this.neighbouringSkillId(-1);
    this.btnDown.active = !!this.neighbouringSkillId(1);
  }

  private setAutoCast(isOn: boolean): void {
    const { skill, way } = this;
    if (!skill) return;
    // The type is read when this runs, not when the switch is tapped, so the switch returns to
    // what the skill's data says at that moment.
    const putBack = () => {
      way.on = skill.type === AUTO_CAST_SKILL_TYPE;
    };
    const tell = () => MsgManager.showText(isOn ? 'Auto-cast enabled' : 'Auto-cast disabled');
    sendRequest(this, MsgId.C2S_189, { intValue: Number(isOn), strValue: `${skill.id}` }, tell, putBack, putBack);
  }

  /** Id of the next skill on the bar in that direction. */
  private neighbouringSkillId(step: -1 | 1): string | undefined {
    // Slot numbers start at 1, `index` at 0. Multiplying by `step` lets one filter and one sort
    // serve both directions, with the nearest skill first. Empty slots are skipped: with skills at
    // 0, 2 and 5, the skill in slot 3 has index 2, and its neighbours are those at 5 and 0.
    const own = slotNumberOf(this.skill!) - 1;
    const others = [...GlobalData.playerData.skillQuickMap.values()]
      .filter(({ index }) => (index - own) * step > 0)
      .sort((a, b) => (a.index - b.index) * step);
    return others[0]?.skillId;
  }

  private swapWithNeighbouringSkill(step: -1 | 1): void {
    // Looked up again at the tap, because the bar may have changed since show(). Without a
    // neighbour nothing is sent.
    const other = this.neighbouringSkillId(step);
    if (other)
      sendRequest(step < 0 ? this.btnUp : this.btnDown, MsgId.C2S_184, { str1: `${this.skill!.id}`, str2: other });
  }
}
