import { GlobalData } from '../../core/record/global-data';
import { LanguageConst } from '../../core/texts/language-const';
import { make } from '../../engine/make';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { Column, Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { RichText } from '../../ui/kit/rich-text';
import { dressScroller } from '../../ui/kit/scroll';
import { textColor } from '../../ui/kit/theme';
import type { Rivals } from '../model/beside-worn';
import { setNames } from '../model/containers';
import { linesOf } from '../model/gear-lines';
import { getItemName, ownScore, stageFor } from '../model/item-rows';
import { isUnknown, type Piece, shownLevel } from '../model/piece';
import { fitsVocation, neededLevel } from '../model/wearing';
import { itemServices } from '../services';
import { PairRow, SingleRow } from './line-rows';
import { groupLines, type LineGroup, type PairedLine } from './pair-lines';
import { suitBlock } from './suit-block';
import { TipRule } from './tip-parts';

const { good, bad, hint, gold, muted } = textColor.ink;

/** The attributes of a piece may be rolled when he gets it: nobody knows whether he loses any. */
const veil = (line: PairedLine): PairedLine =>
  line.viewed ? line : { ...line, viewed: { id: '', text: line.text, value: '?', amount: 0 }, change: 0 };

/** Everything that is read: it scrolls when there is too much of it. */
export function gearFacts(piece: Piece, worn?: Rivals) {
  const view = make(ScrollView, { style: { flexShrink: 1 } });
  dressScroller(view, 'ink');
  const groups = groupLines(linesOf(piece), worn?.map(linesOf));
  const isVeiled = isUnknown(piece);
  view.children = [
    ...(isVeiled ? [<Label color={good} text="Random Attribute" align="center" />] : []),
    ...groups.flatMap(({ title, lines }) => [
      headingOf(title, piece, worn),
      ...lines.map((line, i) =>
        worn ? (
          <PairRow line={isVeiled ? veil(line) : line} isBand={i % 2 === 0} />
        ) : (
          <SingleRow line={line} isBand={i % 2 === 0} />
        ),
      ),
    ]),
    suitBlock(piece, worn),
    <Row gap={10} align="flex-start" style={{ marginTop: 8, paddingBottom: 4, paddingHorizontal: 10 }}>
      {worn && (
        <Column grow={1} gap={2}>
          {worn.map(({ row }) => row.effectDesc && <SmallText color={good} text={row.effectDesc} />)}
          <SmallText text={bindingOf(worn[0])} />
        </Column>
      )}
      <Column grow={1} gap={2}>
        {needs(piece)}
      </Column>
    </Row>,
  ];
  return view;
}

const SmallText = (more: { color?: string; text: string }) => <RichText look="small" ground="ink" {...more} />;

/** Each of two pieces has a heading of its own when smiths have worked on one of them. */
function headingOf(title: LineGroup['title'], piece: Piece, worn?: Rivals) {
  const headings = [...(worn ? [worn[0]] : []), piece].map((one) => gradeOf(title, one));
  if (headings.every((heading) => heading === title)) return <TipRule text={title} />;
  return (
    <Row gap={12}>
      {headings.map((heading) => (
        <Column grow={1}>
          <TipRule text={heading} />
        </Column>
      ))}
    </Row>
  );
}

/** What smiths have made of it stands beside the heading. */
function gradeOf(title: LineGroup['title'], piece: Piece): string {
  const { upgradeJieji, refineJieji, forgeScore, forgeAttr } = piece.item ?? {};
  if (title === 'Base') return upgradeJieji ? `${title} · Tier ${upgradeJieji}` : title;
  if (title === 'Additional') return refineJieji ? `${title} · Lv ${refineJieji}` : title;
  if (!forgeAttr?.length) return title;
  const stage = stageFor(piece);
  return `Refine Score: ${ownScore(forgeScore)}${stage ? ` · Tier ${stage.stage}` : ''}`;
}

const bindingOf = ({ item, row }: Piece): string => LanguageConst.binding[item?.isBind === 1 ? 0 : row.binding] ?? '';

/** What it asks of whoever wants to wear it, and what is special about it. */
function needs(piece: Piece) {
  const { row, item } = piece;
  const { level, vocation } = GlobalData.playerData;
  const ease = itemServices.dulangEquipLv();
  const needed = neededLevel(piece, ease);
  const set = setNames[row.pType];
  const privilege = ease > 0 ? ` （VIP privilege-${ease}）` : '';
  const look = item?.huanHEquipId
    ? `Transmog to: ${getItemName(item.huanHEquipId)}`
    : itemServices.lockHuanItemId(row.tempId) && 'Transmog not unlock';
  const texts: readonly (readonly [text: string | false, color: string])[] = [
    [`Lv: ${shownLevel(piece)}${set ? ` · ${set} gear` : ''}`, muted],
    [`Req Lv: ${needed}${privilege}`, level >= needed ? good : bad],
    [!!row.needVocation && `Req Class: ${withoutHidden(row.needVocation)}`, fitsVocation(piece, vocation) ? good : bad],
    [row.sole === 1 && 'Unique Item', gold],
    [row.effectDesc, good],
    [look || '', hint],
  ];
  return [
    ...texts.map(([text, color]) => text && <SmallText color={color} text={text} />),
    <SmallText text={bindingOf(piece)} />,
  ];
}

/** Vocations that nobody can choose aren't spoken of. */
function withoutHidden(names: string): string {
  const hidden = GlobalData.hideVocation.map((id) => LanguageConst.vocation[id]);
  return hidden.reduce<string>((text, name) => {
    const at = name && name !== 'N/A' ? text.indexOf(name) : -1;
    return at < 0 ? text : text.slice(0, at).replace(/[,\s]+$/, '') + text.slice(at + name!.length);
  }, names);
}
