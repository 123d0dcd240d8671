import Constants from 'expo-constants';
import { Platform } from 'react-native';

const config = Constants.expoConfig;

/** The platform's server, from `extra.apiBase` in app.json. */
export const apiBase: string = config?.extra?.apiBase ?? '';

/** The outside weather service, from `extra.weatherBase`: one address finds places, the other gives forecasts. */
export const weatherBase: { places: string; forecast: string } = config?.extra?.weatherBase ?? {
  places: '',
  forecast: '',
};

/** The project of the push service, from `extra.eas.projectId`; without it the phone gets no notifications. */
export const pushProjectId: string = config?.extra?.eas?.projectId ?? '';

export const appVersion = `${config?.version ?? ''} (${config?.ios?.buildNumber ?? config?.android?.versionCode ?? ''})`;

export const systemVersion = `android ${Platform.Version}`;
