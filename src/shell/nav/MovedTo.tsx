import { Redirect } from 'expo-router';
import { safeParams } from '../links/go';
import { useRoute } from './route';

/** Stands at the second address of a screen and leads to the first, with all parameters: each screen is loaded from one place. */
export function MovedTo({ screen }: { screen: string }) {
  const { params } = useRoute();
  return <Redirect href={{ pathname: `/${screen}`, params: safeParams(params) }} />;
}
