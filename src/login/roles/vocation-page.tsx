import { LanguageConst } from '../../core/texts/language-const';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Box, fillParent, Page, Row } from '../../ui/kit/box';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { raceTable, roleLook } from './tables';

/** Label with a word about a class, on a coloured background. */
const Tag = ({ text, color }: { text: string; color: string }) => {
  const ground = <Box skin="chip" style={fillParent} />;
  ground.node.tint = color;
  return (
    <Row style={{ height: 32, paddingHorizontal: 10 }}>
      {ground}
      <Label look="chip" color={textColor.ink.text} text={text} />
    </Row>
  );
};

/** Page that describes a class, and the trait of its race. */
export class VocationPage extends Page {
  private readonly jobName = make(Label, { name: 'jobName', look: 'heading' });
  private readonly boxsInfo = make(Row, { gap: 8 });
  private readonly jobCom = make(Label, { name: 'jobCom', wrap: true });
  private readonly lbTitle = make(Label, { name: 'lbTitle', look: 'heavy', color: textColor.vellum.link });
  private readonly lbRaceDesc = make(Label, { name: 'lbRaceDesc', look: 'caption', wrap: true });

  constructor(node?: Node) {
    super(node);
    this.style = { padding: 24, paddingTop: 20, gap: 8 };
    this.lbRaceDesc.color = textColor.vellum.muted;
    this.append([
      <Row justify="space-between" style={{ height: 40 }}>
        {this.jobName}
        {this.boxsInfo}
      </Row>,
      <Box style={{ height: 66 }}>{this.jobCom}</Box>,
      <Row gap={12} style={{ height: 62 }}>
        <Icon icon="levelUp" size={48} />
        <Box style={{ flexDirection: 'column', flexGrow: 1, flexBasis: 0 }}>
          {this.lbTitle}
          {this.lbRaceDesc}
        </Box>
      </Row>,
    ]);
  }

  show(race: number, vocation: number): void {
    const people = raceTable.get(race);
    this.lbTitle.text = people ? `${LanguageConst.race[race]} trait: ${people.raceGiftTitle}` : '';
    this.lbRaceDesc.text = people?.raceGift ?? '';
    this.jobName.text = LanguageConst.vocation[vocation] ?? '';
    const look = roleLook(race, vocation);
    if (!look) return;
    this.jobCom.text = look.jobDesc;
    for (const node of this.boxsInfo.node.nodes) node.destroy();
    this.boxsInfo.children = look.type.map(([text, color]) => <Tag text={text} color={color} />);
  }
}
