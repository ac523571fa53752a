/*
 * Loads the venue and weather of one match and shows them in a card. The answer goes into a
 * signal, from which the template and the list of values are drawn. The signal starts as an empty
 * object, so the card shows its "no data" texts until an answer arrives.
 */
import { Component, computed, inject, input, type OnInit, signal } from '@angular/core';

import { sportsData } from '@app/core/http/answers';
import { MatchDataService } from '@app/core/sports/match-data-service';
import type { Id } from '@app/core/sports/sport';

import { WeatherIcon } from './weather-icon';

/** Shown as they are delivered; empty texts where the service knows nothing. */
export interface MatchWeatherInfo {
  venue?: string;
  weather?: string;
  temperature?: string;
  humidity?: string;
  wind?: string;
  pressure?: string;
}

/** Where a match is played, and in what weather. A refresh that fails leaves what is shown. */
@Component({
  selector: 'match-weather',
  imports: [WeatherIcon],
  template: `
    @let now = weather();
    <div class="place">
      <weather-icon />
      <b>{{ now.venue || '暂无场馆数据' }}</b>
    </div>
    <div class="weather">
      @if (now.weather) {
        <weather-icon [weather]="now.weather" />
        <p>
          <b>{{ now.temperature }}</b><span>{{ now.weather }}</span>
        </p>
      } @else {
        <p><span>暂无天气数据</span></p>
      }
      <ul>
        @for (value of values(); track value.name) {
          <li>{{ value.name }}：{{ value.text }}</li>
        }
      </ul>
    </div>
  `,
  styleUrl: './match-weather.css',
  host: { class: 'k-card' },
})
export class MatchWeatherComponent implements OnInit {
  readonly #data = inject(MatchDataService);
  readonly matchId = input.required<Id>();

  protected readonly weather = signal<MatchWeatherInfo>({});
  /**
   * The weather text decides for all three: without it each shows "-", even if, say, a humidity
   * was delivered.
   */
  protected readonly values = computed(() => {
    const { weather, humidity, wind, pressure } = this.weather();
    return [
      { name: '湿度', text: weather ? humidity : '-' },
      { name: '风速', text: weather ? wind : '-' },
      { name: '气压', text: weather ? pressure : '-' },
    ];
  });

  /**
   * Runs once, so a later change of matchId loads nothing until doRefresh is called.
   */
  ngOnInit(): void {
    void this.doRefresh();
  }

  /**
   * Open to the parent as well, for a refresh from outside. Errors end here in a log line, so the
   * promise does not reject and callers need no catch.
   */
  async doRefresh(): Promise<void> {
    try {
      const answer = sportsData(await this.#data.getWeatcher<MatchWeatherInfo>(this.matchId()));
      // The answer replaces the former object as a whole; a field it lacks disappears from the
      // card.
      if (answer) this.weather.set(answer);
    } catch (error) {
      console.warn('weather', error);
    }
  }
}
