import { services } from '../../core/services';
import { SwitchLine } from '../../ui/kit/form';
import type { QualityId } from '../../ui/kit/theme';
import { type Filter, QUALITIES } from './filter';
import { QualityToggle } from './quality-toggle';

/** The seven switches that both pages have: four qualities that go, and three kinds of gear that stay all the same. */
export type Switches = readonly boolean[];
export type OnSwitch = (index: number, isOn: boolean) => void;

const qualities = ['Un\u200B\u200Bcommon\u200B Gear', 'Rare Gear', 'Epic Gear', 'Legendary Gear'];
const rules = ['Keep High-Score Gear', 'Keep Unbound Gear', 'Keep Locked Transmog Gear'];

/** Without transmog nobody lacks a look. */
const hasLooks = (): boolean => services.isOpenById('so_huanhua');

/** From "1" for on and "0" for off. What is missing is off, but for the last one. */
export function readSwitches(text: string): boolean[] {
  const flags = text.split(',');
  return [...qualities, ...rules].map((_, i, { length }) => (flags[i] ?? (i === length - 1 ? '1' : '0')) === '1');
}

export const writeSwitches = (switches: Switches): string => switches.map(Number).join();

/** `levels`: below which gear of each quality goes. */
export const filterOf = (switches: Switches, levels: readonly number[]): Filter => {
  const [keepsBetter = false, keepsUnbound = false, keepsLooks = false] = switches.slice(QUALITIES.length);
  return {
    levels: levels.map((level, i) => (switches[i] ? level : 0)),
    keepsBetter,
    keepsUnbound,
    keepsLooks: keepsLooks && hasLooks(),
  };
};

/** Their words begin where the toggles do. */
export const EDGES = { marginHorizontal: -8 } as const;

interface Props {
  switches: Switches;
  onSwitch: OnSwitch;
}

/** One toggle for each quality that can go. */
export const qualityToggles = ({ switches, onSwitch }: Props) =>
  qualities.map((text, i) => (
    <QualityToggle
      name={`Toggle${i + 1}`}
      quality={(i + 2) as QualityId}
      text={text}
      on={switches[i]}
      onChange={(isOn) => onSwitch(i, isOn)}
    />
  ));

export const ruleLines = ({ switches, onSwitch }: Props) =>
  rules.slice(0, hasLooks() ? undefined : -1).map((text, i) => {
    const index = QUALITIES.length + i;
    const onChange = (isOn: boolean) => onSwitch(index, isOn);
    return <SwitchLine name={`Toggle${index + 1}`} text={text} on={switches[index]} onChange={onChange} />;
  });
