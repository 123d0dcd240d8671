import { lang } from '@/core/texts';
import { weatherBase } from '@/platform/appInfo';

/** The service's forecast: lists by day, today first. */
export type DailyForecast = {
  /** By the table of the World Meteorological Organization. */
  weather_code: number[];
  temperature_2m_max: number[];
  precipitation_probability_max?: (number | null)[];
  /** In km/h. */
  wind_speed_10m_max: number[];
};

const DAILY = 'weather_code,temperature_2m_max,temperature_2m_min,precipitation_probability_max,wind_speed_10m_max';

/** Asks the weather service itself; the platform has no part in it. */
export async function forecastFor(address: string): Promise<DailyForecast> {
  const name = encodeURIComponent(placeOf(address));
  const { results } = await get<{ results?: { latitude: number; longitude: number }[] }>(
    `${weatherBase.places}/v1/search?count=1&language=${lang()}&name=${name}`,
  );
  if (!results?.[0]) throw new Error('The place is unknown.');
  const { latitude, longitude } = results[0];
  const { daily } = await get<{ daily?: Partial<DailyForecast> }>(
    `${weatherBase.forecast}/v1/forecast?latitude=${latitude}&longitude=${longitude}&daily=${DAILY}&timezone=Europe%2FBerlin&forecast_days=2`,
  );
  const { weather_code, temperature_2m_max, wind_speed_10m_max } = daily ?? {};
  if (!weather_code || !temperature_2m_max || !wind_speed_10m_max) throw new Error('There is no forecast.');
  return { ...daily, weather_code, temperature_2m_max, wind_speed_10m_max };
}

/** The town: what stands behind the last comma. */
export const placeOf = (address: string) => address.slice(address.lastIndexOf(',') + 1).trim() || address;

const get = async <T>(url: string): Promise<T> => (await fetch(url, { credentials: 'omit' })).json();

export type Sky = 'storm' | 'snow' | 'rain' | 'fog' | 'cloud' | 'clear';

export function skyOf(code: number): Sky {
  if (code >= 95) return 'storm';
  if (code >= 71 && code < 80) return 'snow';
  if (code >= 51) return 'rain';
  if (code >= 45) return 'fog';
  return code >= 2 ? 'cloud' : 'clear';
}

const CRANE_STOPS = 40;

export const isTooWindyForCranes = ({ wind_speed_10m_max: wind }: DailyForecast) => Math.max(...wind) >= CRANE_STOPS;
