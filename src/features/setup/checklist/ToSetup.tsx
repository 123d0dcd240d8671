import { Redirect } from 'expo-router';
import { useRoute } from '@/shell/nav/route';

/** An address from before: all steps have a page of their own by now. */
export default function ToSetup() {
  const { pid } = useRoute().params;
  return <Redirect href={{ pathname: '/projectsetup', params: pid ? { pid } : {} }} />;
}
