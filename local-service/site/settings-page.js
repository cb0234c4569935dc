// Loads the account module into its container once mainReady is announced.
document.addEventListener("mainReady", () => {
  const place = document.getElementById("settingContainer");
  require(["account/controllers/account"], (account) => account.load(place));
});
