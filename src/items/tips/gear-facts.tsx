import { GlobalData } from '../../core/record/global-data';
import { LanguageConst } from '../../core/texts/language-const';
import { make } from '../../engine/make';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { Column, Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { RichText } from '../../ui/kit/rich-text';
import { addScrollMarks } from '../../ui/kit/scroll';
import { textColor } from '../../ui/kit/theme';
import type { ReplacedPieces } from '../model/compare-with-worn';
import { gearSetNames } from '../model/containers';
import { gearLinesOf } from '../model/gear-lines';
import { getItemName, scoreForOwnClass, stageFor } from '../model/item-rows';
import { isNotRolledYet, levelText, type Piece } from '../model/piece';
import { fitsVocation, requiredLevel } from '../model/wearing';
import { itemServices } from '../services';
import { PairRow, SingleRow } from './line-rows';
import { groupLines, type LineGroup, type PairedLine } from './pair-lines';
import { suitBlock } from './suit-block';
import { TipRule } from './tip-parts';

const { good, bad, hint, gold, muted } = textColor.ink;

/** Shows "?" for an attribute that is only rolled when the player gets the piece, and no loss for it. */
const hideUnknown = (line: PairedLine): PairedLine =>
  line.viewed ? line : { ...line, viewed: { id: '', text: line.text, value: '?', amount: 0 }, change: 0 };

/** Scrollable part of a gear tooltip: attributes, set bonuses and requirements. */
export function gearFacts(piece: Piece, worn?: ReplacedPieces) {
  const view = make(ScrollView, { style: { flexShrink: 1 } });
  addScrollMarks(view, 'ink');
  const groups = groupLines(gearLinesOf(piece), worn?.map(gearLinesOf));
  const isVeiled = isNotRolledYet(piece);
  view.children = [
    ...(isVeiled ? [<Label color={good} text="Random Attribute" align="center" />] : []),
    ...groups.flatMap(({ title, lines }) => [
      headingOf(title, piece, worn),
      ...lines.map((line, i) =>
        worn ? (
          <PairRow line={isVeiled ? hideUnknown(line) : line} isBand={i % 2 === 0} />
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
        {requirementsOf(piece)}
      </Column>
    </Row>,
  ];
  return view;
}

const SmallText = (more: { color?: string; text: string }) => <RichText look="small" ground="ink" {...more} />;

/** Heading of a group of attributes. If one of two pieces was improved at the forge, each gets its own. */
function headingOf(title: LineGroup['title'], piece: Piece, worn?: ReplacedPieces) {
  const headings = [...(worn ? [worn[0]] : []), piece].map((one) => headingText(title, one));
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

/** Heading for one piece, with its rank, temper level or refine score. */
function headingText(title: LineGroup['title'], piece: Piece): string {
  const { upgradeJieji, refineJieji, forgeScore, forgeAttr } = piece.item ?? {};
  if (title === 'Base') return upgradeJieji ? `${title} · Tier ${upgradeJieji}` : title;
  if (title === 'Additional') return refineJieji ? `${title} · Lv ${refineJieji}` : title;
  if (!forgeAttr?.length) return title;
  const stage = stageFor(piece);
  return `Refine Score: ${scoreForOwnClass(forgeScore)}${stage ? ` · Tier ${stage.stage}` : ''}`;
}

const bindingOf = ({ item, row }: Piece): string => LanguageConst.binding[item?.isBind === 1 ? 0 : row.binding] ?? '';

/** Requirements for wearing the piece, and what is special about it. */
function requirementsOf(piece: Piece) {
  const { row, item } = piece;
  const { level, vocation } = GlobalData.playerData;
  const ease = itemServices.dulangEquipLv();
  const needed = requiredLevel(piece, ease);
  const set = gearSetNames[row.pType];
  const privilege = ease > 0 ? ` （VIP privilege-${ease}）` : '';
  const look = item?.huanHEquipId
    ? `Transmog to: ${getItemName(item.huanHEquipId)}`
    : itemServices.lockHuanItemId(row.tempId) && 'Transmog not unlock';
  const texts: readonly (readonly [text: string | false, color: string])[] = [
    [`Lv: ${levelText(piece)}${set ? ` · ${set} gear` : ''}`, muted],
    [`Req Lv: ${needed}${privilege}`, level >= needed ? good : bad],
    [
      !!row.needVocation && `Req Class: ${withoutHiddenClasses(row.needVocation)}`,
      fitsVocation(piece, vocation) ? good : bad,
    ],
    [row.sole === 1 && 'Unique Item', gold],
    [row.effectDesc, good],
    [look || '', hint],
  ];
  return [
    ...texts.map(([text, color]) => text && <SmallText color={color} text={text} />),
    <SmallText text={bindingOf(piece)} />,
  ];
}

/** Removes the names of classes that players can't choose. */
function withoutHiddenClasses(names: string): string {
  const hidden = GlobalData.hideVocation.map((id) => LanguageConst.vocation[id]);
  return hidden.reduce<string>((text, name) => {
    const at = name && name !== 'N/A' ? text.indexOf(name) : -1;
    return at < 0 ? text : text.slice(0, at).replace(/[,\s]+$/, '') + text.slice(at + name!.length);
  }, names);
}
