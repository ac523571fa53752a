/*
 * Drives the popup where the user sets up the match list of one sport. Taps go straight into
 * SettingService, and the checks for what is on read the same record back, so no draft is held
 * here. Confirming marks the record as changed, stores it and then closes; cancelling just closes.
 * Leaving the view resets the service to what is stored, so the save has to come before the close.
 */
import { Component, computed, inject, input } from '@angular/core';

import { AlertService } from '@app/core/overlays/alert-service';
import { FOOTBALL, type RaceType } from '@app/core/sports/sport';
import { Sheet } from '@app/ui/sheet/sheet';
import { Switch } from '@app/ui/switch/switch';

import { type FtListSetting, SettingService } from '../../settings/setting-service';

type SwitchField = 'tipForFocusMatchesOnly' | 'stickFocusMatches' | 'showYcard' | 'showRank';

interface SwitchRow {
  field: SwitchField;
  text: string;
  more?: string;
}

const FOOTBALL_ROWS: SwitchRow[] = [
  { field: 'tipForFocusMatchesOnly', text: '仅提示关注的', more: '（进球提示与红牌提示）' },
  { field: 'stickFocusMatches', text: '关注赛事置顶' },
  { field: 'showYcard', text: '黄牌显示' },
  { field: 'showRank', text: '联赛排名显示' },
];
/**
 * BkListSetting has neither showYcard nor tipForFocusMatchesOnly, so only the two fields that both
 * sports share are offered.
 */
const BASKETBALL_ROWS: SwitchRow[] = [
  { field: 'stickFocusMatches', text: '关注赛事置顶' },
  { field: 'showRank', text: '显示排名' },
];

/** Changes show at once in the rows behind the popup, and last only when they are confirmed. */
@Component({
  selector: 'setting',
  imports: [Sheet, Switch],
  templateUrl: './match-list-setting.html',
  styleUrl: './match-list-setting.css',
})
export class MatchListSettingComponent {
  readonly #alertService = inject(AlertService);
  readonly #settingService = inject(SettingService);

  readonly qiuFlag = input.required<RaceType>();
  readonly modalId = input<string>();

  protected readonly isFootball = computed(() => Number(this.qiuFlag()) === FOOTBALL);
  protected readonly switches = computed(() => (this.isFootball() ? FOOTBALL_ROWS : BASKETBALL_ROWS));
  protected readonly events = [
    { name: '进球提示', isActive: (kind: number) => this.isGoalTipActive(kind), choose: (kind: number) => this.chooseGoalTip(kind) },
    { name: '红牌提示', isActive: (kind: number) => this.isRedCardTipActive(kind), choose: (kind: number) => this.chooseRedCardTip(kind) },
  ];
  /**
   * These kinds are the very numbers kept in the stored goalTip and redCardTip lists. Renumbering
   * them would give a new meaning to settings already saved.
   */
  protected readonly tips = [
    { kind: 1, text: '声音' },
    { kind: 2, text: '震动' },
    { kind: 3, text: '弹窗' },
  ];

  /** However the popup goes, only what was saved stays. */
  ionViewWillLeave(): void {
    this.#settingService.reset();
  }

  protected isGoalTipActive(kind: number): boolean {
    return this.#football.goalTip.includes(kind);
  }
  protected isRedCardTipActive(kind: number): boolean {
    return this.#football.redCardTip.includes(kind);
  }
  protected chooseGoalTip(kind: number): void {
    this.#settingService.changeFootball({ goalTip: toggled(this.#football.goalTip, kind) });
  }
  protected chooseRedCardTip(kind: number): void {
    this.#settingService.changeFootball({ redCardTip: toggled(this.#football.redCardTip, kind) });
  }

  protected isOn(field: SwitchField): boolean {
    const { settingJson, bkSettingJson } = this.#settingService.setting;
    // Read as a partial football record, so one lookup serves both sports; a field that the record
    // lacks counts as off.
    const record: Partial<FtListSetting> = this.isFootball() ? settingJson : bkSettingJson;
    return !!record[field];
  }
  /**
   * The field name becomes the key of a patch with one field: change('showRank', false) merges {
   * showRank: false } and leaves the other fields of that sport alone.
   */
  protected change(field: SwitchField | 'changed', value: boolean): void {
    if (this.isFootball()) this.#settingService.changeFootball({ [field]: value });
    else this.#settingService.changeBasketball({ [field]: value });
  }

  /**
   * The flag comes first because saveDefaultSetting writes the whole setting as it stands at that
   * moment.
   */
  protected comfirm(): void {
    this.change('changed', true);
    this.#settingService.saveDefaultSetting();
    this.#close({ change: true });
  }
  protected cancle(): void {
    this.#close(null);
  }

  get #football(): FtListSetting {
    return this.#settingService.setting.settingJson;
  }

  #close(answer: { change: true } | null): void {
    void this.#alertService.closeDialog(this.modalId(), answer);
  }
}

/**
 * Builds a new list instead of altering the old one, which may be the shared default. From [1, 3],
 * kind 3 gives [1] and kind 2 gives [1, 3, 2].
 */
const toggled = (kinds: readonly number[], kind: number): number[] =>
  kinds.includes(kind) ? kinds.filter(one => one !== kind) : [...kinds, kind];
