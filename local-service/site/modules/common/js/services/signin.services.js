// Posts the sign-in fields as a form and hands the parsed JSON reply to a callback.
define({
  async signIn(answer, fields) {
    const reply = await fetch("/auth/login/member", { method: "POST", body: new URLSearchParams(fields) });
    answer(await reply.json());
  },
});
