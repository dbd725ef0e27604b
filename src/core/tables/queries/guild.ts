/*
 * Looks up guild levels, rights, donations, activities and skills. A skill has one row per level,
 * so the skill queries combine id and level.
 */
import { DataFileName } from '../data-file-name';
import { table } from '../table';
import { findRows, type IdValue, sortRows } from './find-rows';

interface GuildSkill {
  id: IdValue;
  lv: IdValue;
}

export const getFamilyUpLvByLv = <Row extends object>(lv: IdValue) => table<Row>(DataFileName.FamilyUpLv).get(lv);
export const getGuildPurviewDataByLv = <Row extends object>(lv: IdValue) =>
  table<Row>(DataFileName.GuildPurviewData).get(lv);
export const getGameFamilydonations = <Row extends object>() => table<Row>(DataFileName.Familydonateitem).all();
export const getAllHangHuiActive = <Row extends object>() => table<Row>(DataFileName.FamilyActiveCfg).all();

/**
 * The rows of level 0 stand for the skills, so a skill without such a row is missing here.
 */
export const getFamilyAllSkill = <Row extends GuildSkill>() =>
  sortRows(findRows<Row>(DataFileName.FamilySkillCfg, 'lv', 0), 'id');

/**
 * If a level occurs twice, the last row wins.
 */
export const getFamilySkillByIdAndLv = <Row extends GuildSkill>(id: IdValue, lv: IdValue) =>
  findRows<Row>(DataFileName.FamilySkillCfg, 'id', id)
    .filter((row) => Number(row.lv) === Number(lv))
    .at(-1);

/**
 * The 0 is the result for an unknown skill, where `Math.max` alone would give -Infinity.
 */
export const getFamilySkillMaxLv = (id: IdValue) =>
  Math.max(0, ...findRows<GuildSkill>(DataFileName.FamilySkillCfg, 'id', id).map(({ lv }) => Number(lv)));
