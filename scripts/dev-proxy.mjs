// The development server hands everything that isn't the app to the stand-in servers.
const target = `http://127.0.0.1:${process.env.STAND_IN_PORT}`;

export default Object.fromEntries(
  ['/api', '/sportdata', '/images', '/pictures', '/media', '/info.json', '/dev']
    .map(path => [path, { target }])
    .concat([['/chatroomServer', { target, ws: true }]]),
);
