import * as Notifications from 'expo-notifications';
import { pushProjectId } from './appInfo';

/** A notification: its own identifier, and what the server put into it. */
export type PushMessage = { id: string; data: Record<string, unknown> };

/** Whether the user lets the app notify him; with `ask` he is asked if he can still be. */
export async function isAllowed(ask = false): Promise<boolean> {
  const now = await Notifications.getPermissionsAsync();
  if (now.granted || !ask || !now.canAskAgain) return now.granted;
  return (await Notifications.requestPermissionsAsync()).granted;
}

/** The phone's address at the push service. */
export async function pushToken(): Promise<string> {
  return (await Notifications.getExpoPushTokenAsync({ projectId: pushProjectId })).data;
}

export async function makeChannel(name: string, lightColor: string) {
  await Notifications.setNotificationChannelAsync('default', {
    name,
    lightColor,
    importance: Notifications.AndroidImportance.HIGH,
  });
}

/** Notifications also show while the app is open. */
export function showInForeground() {
  const all = { shouldShowBanner: true, shouldShowList: true, shouldPlaySound: true, shouldSetBadge: true };
  Notifications.setNotificationHandler({ handleNotification: async () => all });
}

/** Takes the app's notifications out of the phone's list. */
export const clearList = () => Notifications.dismissAllNotificationsAsync();

const read = ({ request }: Notifications.Notification): PushMessage => ({
  id: request.identifier,
  data: request.content.data ?? {},
});

export function onReceived(listener: () => void): () => void {
  const subscription = Notifications.addNotificationReceivedListener(listener);
  return () => subscription.remove();
}

export function onTapped(listener: (message: PushMessage) => void): () => void {
  const subscription = Notifications.addNotificationResponseReceivedListener(tap => listener(read(tap.notification)));
  return () => subscription.remove();
}

/** The notification whose tap started the app. */
export async function launchedBy(): Promise<PushMessage | null> {
  const tap = await Notifications.getLastNotificationResponseAsync();
  return tap && read(tap.notification);
}
