import { DataFileName } from '../data-file-name';
import { table } from '../table';
import { sortBy, type Value, where } from './where';

interface GuildSkill {
  id: Value;
  lv: Value;
}

export const getFamilyUpLvByLv = <Row extends object>(lv: Value) => table<Row>(DataFileName.FamilyUpLv).get(lv);
export const getGuildPurviewDataByLv = <Row extends object>(lv: Value) =>
  table<Row>(DataFileName.GuildPurviewData).get(lv);
export const getGameFamilydonations = <Row extends object>() => table<Row>(DataFileName.Familydonateitem).all();
export const getAllHangHuiActive = <Row extends object>() => table<Row>(DataFileName.FamilyActiveCfg).all();

export const getFamilyAllSkill = <Row extends GuildSkill>() =>
  sortBy(where<Row>(DataFileName.FamilySkillCfg, 'lv', 0), 'id');

export const getFamilySkillByIdAndLv = <Row extends GuildSkill>(id: Value, lv: Value) =>
  where<Row>(DataFileName.FamilySkillCfg, 'id', id)
    .filter((row) => Number(row.lv) === Number(lv))
    .at(-1);

export const getFamilySkillMaxLv = (id: Value) =>
  Math.max(0, ...where<GuildSkill>(DataFileName.FamilySkillCfg, 'id', id).map(({ lv }) => Number(lv)));
