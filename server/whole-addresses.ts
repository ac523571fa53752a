import { createMiddleware } from 'hono/factory';

/** Gives phones whole addresses: the app's page lies in the phone itself, where one that begins with a slash would lead. */
export const wholeAddresses = createMiddleware(async (context, next) => {
  await next();
  const isPhone = /Dalvik|CFNetwork/.test(context.req.header('user-agent') ?? '');
  if (!isPhone || !/json|plain/.test(context.res.headers.get('content-type') ?? '')) return;
  const { origin } = new URL(context.req.url);
  const text = await context.res.text();
  context.res = new Response(text.replaceAll(/"\/(?=(pictures|media|images)\/)/g, `"${origin}/`), context.res);
});
