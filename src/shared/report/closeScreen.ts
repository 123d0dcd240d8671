import { router } from 'expo-router';

/** A screen that a link opened has nothing below it. */
export function closeScreen() {
  if (router.canGoBack()) router.back();
  else router.replace('/');
}
