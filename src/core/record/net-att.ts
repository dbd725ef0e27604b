/** Ids of the attributes of entities, as the server sends them. `NetData` stores the values by these ids. */
export const NET_ATT = {
  // Fighting
  net_id: 0,
  net_minAttack: 1,
  net_defense: 2,
  net_maxAttack: 3,
  net_geDangRate: 4, // block
  net_naiLi: 5, // stamina
  net_liLiang: 6, // strength
  net_minJie: 7, // agility
  net_zhiLi: 8, // intellect
  net_baoJi: 9, // critical strike
  net_zhaoJia: 10, // parry
  net_jingZhun: 11, // expertise
  net_jiSu: 12, // haste
  net_mingZhong: 13, // hit
  net_shanDuo: 14, // dodge
  net_quanNeng: 15, // versatility
  net_attackStren: 16,
  net_magicStren: 17, // spell power
  net_maxHp: 18,
  net_nuQi: 19, // rage
  net_renXing: 20, // resilience
  net_treatStren: 21, // healing power
  net_nengLiang: 22, // energy
  net_maxMp: 23,
  net_currHp: 24,
  net_currMp: 25,
  net_atkSpeed: 26,
  net_baoJiDamageRate: 27, // critical damage
  net_zengShangRate: 28, // more damage dealt
  net_jianShangRate: 29, // less damage taken
  net_baoJiBiMianRate: 30, // critical hits avoided
  net_baoShangJianMianRate: 31, // less damage from critical hits
  net_speed: 32,
  net_boxMonsterId: 33, // the boss that a treasure box belongs to
  net_moFaResistanceVal: 43, // magic resistance
  net_huoYanResistanceVal: 44, // fire resistance
  net_bingShuangResistanceVal: 45, // frost resistance
  net_aoShuResistanceVal: 46, // arcane resistance
  net_ziRanResistanceVal: 47, // nature resistance
  net_anYingResistanceVal: 48, // shadow resistance
  net_shenShengResistanceVal: 49, // holy resistance
  net_LinajiDian: 142, // combo points of a rogue, shown above players
  net_EquipLv: 3016, // gear level of other players: the player's own is never sent
  net_historyEquipLv: 3017, // highest equipment level so far
  net_dead: 3018,
  net_chenyizhekou: 3019, // discount on shirts: 0.1 is a tenth
  net_chenyistarzhekou: 3020, // discount on the stars of shirts
  net_transform: 3021,
  // Appearance to other players
  net_type: 5000, // `ThingType`
  net_x: 5001,
  net_y: 5002,
  net_dir: 5003, // `DIR`
  net_template_id: 5005,
  net_job: 5007, // `VOCATION`
  net_gender: 5008,
  net_vip: 5010,
  net_title: 5012, // worn titles, joined with ","
  net_name: 5013,
  net_owner_id: 5014, // of a follower
  net_collecttime: 5015,
  net_monster_type: 5016,
  net_monster_quality: 5017,
  net_height: 5018,
  net_pk_relation: 5019, // `PK_RELATION`
  net_not_selected: 5020,
  net_resData: 5021, // path of the model
  net_race: 5022,
  net_imgName: 5023,
  net_weapon_type: 5024, // set of actions for the weapons
  net_name_color: 5025,
  net_scale: 5026,
  net_opacity: 5027,
  net_hp_tween: 5028,
  net_can_relive: 5029,
  net_curSkill: 5030,
  net_skill_interrupt: 5031,
  net_skill_dis: 5035,
  net_castingTime: 5036,
  net_skin_type: 5037, // `SkinType`
  net_weapon: 5038, // `Weapons`
  net_chenghao: 5039, // title on show
  net_monsterExp: 5040,
  net_NPCType: 5041,
  net_spine_rate: 5042, // speed of the animations
  net_atkDis_add: 5044, // longer reach
  net_relive_lastTime: 5045, // seconds until revival
  net_appear: 5046,
  net_trap_leftTime: 5047,
  net_masterName: 5048,
  net_arena_fenzu: 5049, // side in the arena
  net_disable_move: 5050,
  net_disable_attack: 5051,
  net_disable_show: 5052,
  net_disable_sing: 5053,
  net_disable_action: 5054,
  net_disable_skill: 5055,
  net_fly: 5056,
  net_disable_render: 5057,
  net_disable_autoAtk: 5058,
  net_disable_selected: 5059,
  net_skillId: 5060,
  net_trap_eff_loop: 5061,
  net_appear_eff: 5062,
  net_disAppear_eff: 5062,
  net_monster_level: 5063,
  net_camp_type: 5065, // faction, 1 or 2
  net_pifuId: 5066, // skin
  net_touxiangId: 5067, // avatar
  net_disable_collect: 5068,
  net_serverid: 6000,
  // Money and reputation
  net_money: 10001, // gold
  net_bind_money: 10002, // bound gold
  net_gold: 10003, // diamonds
  net_bind_gold: 10004, // bound diamonds
  net_dijing: 10009,
  net_shengwang_1: 10011, // reputations
  net_shengwang_2: 10012,
  net_shengwang_3: 10013,
  net_shengwang_4: 10014,
  net_shengwang_5: 10015,
  net_equip_jifen: 10017, // points for gear given to the guild
  net_shengwang_6: 10018,
  net_shengwang_7: 10019,
  net_huanCoin: 10023, // transmog coins
  net_yongqiwenzhang: 10034, // brave medals
  net_youqingCoin: 10035, // friendship tokens
  net_heilongCoin: 10036, // black dragon coins
  net_mijingCoin: 10037, // realm coins
  net_guShenCoin: 10039, // ancient temple insignia
  net_rongyu: 11001, // honour
  net_yuanjing: 11003, // origin crystals
  net_zhengfuCoin: 11004, // conquer points
  net_zhanchangCoin: 11005, // battleground honour
  // Level, guild and progress
  net_lv: 20000,
  net_guild_gongxian: 20001, // contribution
  net_guild_id: 20002, // empty without a guild
  net_guild_name: 20003,
  net_guild_jrybjx: 20004,
  net_guild_jrjbjx: 20005,
  net_exp: 20006,
  net_maxExp: 20007, // what the next level takes
  net_guild_job: 20008, // 1 leader to 4 member
  net_packExpand: 20009, // places added to the bag
  net_storeExpand: 20010, // places added to the storage
  net_group: 20011, // side in fights
  net_talent_point: 20013,
  net_zhanli: 20024, // power
  net_qiandaolunshu: 20025, // round of signing in
  net_usingEquipIndex: 20029, // the worn set in use
  net_guild_exit: 20048,
  net_spiritExp: 20053,
  net_mountId: 20054,
  net_junxian_id: 20062, // military rank
} as const;
